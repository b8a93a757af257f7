import { uploadFile, type HttpAnswer } from "@/kit";
import type { UploadPolicy } from "../catalogue/storage";
import { localAddressOf } from "./key";
import type { UploadRequest } from "./request";

type Fields = Record<string, unknown>;

const hasValue = ([, value]: [string, unknown]) => value !== undefined && value !== null && value !== "";

/** Uploads a file directly to the object storage, as a form whose fields come before the file. */
export function postToStorage(
  {
    file,
    key,
    extraFields,
    timeout,
    onProgress,
  }: Pick<UploadRequest, "file" | "onProgress"> & { key: string; extraFields: Fields; timeout?: number },
  policy: Partial<UploadPolicy>,
): Promise<HttpAnswer<string>> {
  const { host = "", authorization, token, callback } = policy;
  return uploadFile({
    url: host.startsWith("//") ? `https:${host}` : host,
    filePath: localAddressOf(file),
    name: "file",
    timeout,
    onProgress,
    header: authorization ? { Authorization: authorization } : {},
    formData: {
      key,
      success_action_status: "200",
      "Content-Type": "application/force-download",
      OSSAccessKeyId: policy.accessid,
      signature: policy.signature,
      policy: policy.policy,
      ...(token && { "x-oss-security-token": token }),
      ...(callback && { callback }),
      ...Object.fromEntries(Object.entries(extraFields).filter(hasValue)),
    },
  });
}

/** Returns why the storage refused an upload. Don't report its full answer, which contains the credentials. */
export function storageErrorText({ statusCode, data }: HttpAnswer<string>): string {
  const content = (tag: string) => new RegExp(`<${tag}>([^<]*)</${tag}>`).exec(String(data))?.[1] ?? "";
  const reason = `${content("Code")} ${content("Message")}`.trim();
  return reason ? `OSS 直传失败(${statusCode}): ${reason}` : `OSS 直传失败: HTTP ${statusCode}`;
}
