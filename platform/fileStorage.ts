// Stand-in for the object storage: accepts uploads as forms and returns the files.
import { Hono } from "hono";
import type { PlatformEnv } from "./server";
import {
  files,
  fileUrl,
  STORAGE_PATH,
  storeFile,
  uploadRefusal,
  VIDEO_COVER,
  VIDEO_COVER_QUERY,
} from "./world/storage";

const SHOWN_IN_PAGES: Record<string, string> = {
  jpg: "image/jpeg",
  jpeg: "image/jpeg",
  png: "image/png",
  gif: "image/gif",
  webp: "image/webp",
  mp4: "video/mp4",
  mov: "video/quicktime",
  webm: "video/webm",
};
/** Files that a browser saves instead of opening. An `img` element still shows an SVG. */
const SAVED: Record<string, string> = { svg: "image/svg+xml", pdf: "application/pdf", mp3: "audio/mpeg" };

const refusal = (code: string, message: string) =>
  `<?xml version="1.0" encoding="UTF-8"?><Error><Code>${code}</Code><Message>${message}</Message></Error>`;

/** Reads an upload form. Like the real service, it ignores all fields after the file. */
async function readForm(request: Request): Promise<{ fields: Record<string, string>; file?: File }> {
  const fields: Record<string, string> = {};
  for (const [name, value] of await request.formData()) {
    if (typeof value !== "string") return { fields, file: value };
    fields[name] = value;
  }
  return { fields };
}

/**
 * Returns the part of a file that a `Range` header asks for, with its position; undefined without a valid range.
 * Video players need this to jump to another position.
 */
function partOf(bytes: Uint8Array<ArrayBuffer>, range = "") {
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(range) ?? [];
  const first = Number(from ?? bytes.length);
  if (first >= bytes.length) return undefined;
  const part = bytes.slice(first, to ? Number(to) + 1 : undefined);
  return { part, place: `bytes ${first}-${first + part.length - 1}/${bytes.length}` };
}

export const fileStorage = new Hono<PlatformEnv>()
  .post("/", async (context) => {
    const { world, origin } = context.var;
    const { fields, file } = await readForm(context.req.raw);
    const code = file ? uploadRefusal(world, fields) : "MissingFile";
    if (!file || code) return context.body(refusal(code, "The upload was refused."), file ? 403 : 400);
    const meta = Object.entries(fields).filter(([name]) => name.startsWith("x"));
    storeFile(world, fields.key, new Uint8Array(await file.arrayBuffer()), Object.fromEntries(meta));
    if (!fields.callback) return context.body("");
    return context.json({ Status: "Ok", url: fileUrl(origin, fields.key) });
  })
  .get("/:key{.+}", (context) => {
    const key = decodeURIComponent(context.req.path.slice(STORAGE_PATH.length + 1));
    const file = files(context.var.world).get(key);
    if (!file) return context.body(refusal("NoSuchKey", "The file does not exist."), 404);
    if (new URL(context.req.url).search === `?${VIDEO_COVER_QUERY}`) {
      return context.body(VIDEO_COVER, 200, { "Content-Type": "image/svg+xml" });
    }
    const extension = key.split(".").at(-1)?.toLowerCase() ?? "";
    const shown = SHOWN_IN_PAGES[extension];
    context.header("Content-Type", shown ?? SAVED[extension] ?? "application/octet-stream");
    context.header("Content-Disposition", shown ? "inline" : "attachment");
    context.header("X-Content-Type-Options", "nosniff");
    context.header("Accept-Ranges", "bytes");
    const requested = partOf(file.bytes, context.req.header("Range"));
    return requested
      ? context.body(requested.part, 206, { "Content-Range": requested.place })
      : context.body(file.bytes);
  });
