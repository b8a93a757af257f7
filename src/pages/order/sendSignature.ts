import { uploadOss } from "@/apis/oss";
import { getObject } from "@/common/utils/files";

/** Uploads a signature for an order. Records contain its key, pages show its address. */
export async function sendSignature(orderNo: string, path: string): Promise<{ key: string; url: string }> {
  const [content] = path.split("#");
  // The part after "#" becomes the name of the uploaded file.
  const file = { path: `${content}#/signature_${orderNo}.png` };
  const { url } = await uploadOss({ file, inputName: `file/${orderNo}` });
  return { key: getObject(url), url };
}
