import { createHash } from "node:crypto";
import { readFileSync } from "node:fs";
import type { UploadPolicy } from "@/apis/catalogue/storage";
import { slice } from "./slice";
import type { World } from "./world";

/** Contains "com/" because the app takes everything after the first "com/" of an address as the storage key. */
export const STORAGE_PATH = "/stand-in.com";

const POLICY_MINUTES = 30;

interface StoredFile {
  bytes: Uint8Array<ArrayBuffer>;
  /** Further fields of the upload, such as time and place of a photo. */
  meta: Record<string, string>;
}

/** Portrait of all sample accounts whose identity has been checked. */
export const SAMPLE_PORTRAIT = "userImage/file/samplePortrait.svg";
const portraitFile = new URL("../../static/imgs/personFrontImg_2.svg", import.meta.url);

/** All uploaded files by their storage key. */
export const files = slice<World, Map<string, StoredFile>>(
  () => new Map([[SAMPLE_PORTRAIT, { bytes: new Uint8Array(readFileSync(portraitFile)), meta: {} }]]),
);

export function storeFile(world: World, key: string, content: Uint8Array, meta: StoredFile["meta"] = {}) {
  files(world).set(key, { bytes: new Uint8Array(content), meta });
}

/**
 * Returns the address of a stored file. Pictures of the platform's web host have no key: the app sends their address.
 */
export function fileUrl(origin: string, key: string): string {
  if (key.startsWith("http")) return key;
  return key.startsWith("/") ? origin + key : `${origin}${STORAGE_PATH}/${key}`;
}

/** Returns the address of a file that comes with the platform, after adding it to the storage like an upload. */
export function suppliedFile(world: World, origin: string, key: string, source: URL): string {
  if (!files(world).has(key)) storeFile(world, key, readFileSync(source));
  return fileUrl(origin, key);
}

interface PolicyText {
  expire: number;
  folder: string;
}

/** Returns a signature by which `readPolicy` checks that the app has not changed the policy. */
const seal = (policy: string) => createHash("sha256").update(policy).digest("base64url");

export function issuePolicy(world: World, origin: string, folder: string): UploadPolicy {
  const expire = Math.floor(world.now().getTime() / 1000) + POLICY_MINUTES * 60;
  const policy = Buffer.from(JSON.stringify({ expire, folder } satisfies PolicyText)).toString("base64url");
  return {
    accessid: "stand-in",
    policy,
    signature: seal(policy),
    host: origin + STORAGE_PATH,
    expire,
    key: folder,
  };
}

function readPolicy(policy: string, signature: string): PolicyText | undefined {
  return seal(policy) === signature
    ? (JSON.parse(Buffer.from(policy, "base64url").toString()) as PolicyText)
    : undefined;
}

/** Returns whether a key is a plain path inside the policy's folder, without "..", empty parts or hidden files. */
function keyStaysIn(folder: string, key: string): boolean {
  return (
    key.startsWith(`${folder}/`) && key.split("/").every((step) => /^[^.\\\p{Cc}][^\\\p{Cc}]*$/u.test(step))
  );
}

/** Returns the storage service's error code for an upload, or "" if it is allowed. */
export function uploadRefusal(world: World, fields: Record<string, string>): string {
  const policy = readPolicy(fields.policy ?? "", fields.signature ?? "");
  if (!policy) return "SignatureDoesNotMatch";
  if (policy.expire * 1000 < world.now().getTime()) return "PolicyExpired";
  return keyStaysIn(policy.folder, fields.key ?? "") ? "" : "AccessDenied";
}

/** Query for a video's cover. Addresses with and without it have the same storage key. */
export const VIDEO_COVER_QUERY = "cover=1";
export const VIDEO_COVER = `<svg xmlns="http://www.w3.org/2000/svg" width="320" height="180" viewBox="0 0 320 180">
<rect width="320" height="180" fill="#2b3442"/><path d="M0 180 90 70l60 70 50-50 120 90z" fill="#5b6b84"/></svg>`;
