import QRCode from "qrcode";
import type { Call } from "./answer";
import { files } from "./world/storage";

/** Stores a picture that leads whoever scans it to `link`, and answers its address. */
export async function qrPicture(
  { world, fileAddress }: Pick<Call<unknown>, "world" | "fileAddress">,
  key: string,
  link: string,
): Promise<string> {
  const picture = await QRCode.toBuffer(link, { width: 400, margin: 2 });
  files(world).set(key, { key, bytes: new Uint8Array(picture), meta: {} });
  return fileAddress(key);
}
