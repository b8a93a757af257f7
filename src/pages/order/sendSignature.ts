import { uploadOss } from "@/apis/oss";
import { getObject } from "@/common/utils/files";

/** Stores a drawn signature under its order; records carry its key, pages show its address. */
export async function sendSignature(orderNo: string, path: string): Promise<{ key: string; url: string }> {
  const [content] = path.split("#");
  // What follows "#" names the stored file.
  const file = { path: `${content}#/signature_${orderNo}.png` };
  const { url } = await uploadOss({ file, inputName: `file/${orderNo}` });
  return { key: getObject(url), url };
}
