import QRCode from "qrcode";
import type { Call } from "./answer";
import { storeFile } from "./world/storage";

/** Stores a QR code that opens `link`, and returns the address of its picture. */
export async function qrPicture(
  { world, fileAddress }: Pick<Call<unknown>, "world" | "fileAddress">,
  key: string,
  link: string,
): Promise<string> {
  const picture = await QRCode.toBuffer(link, { width: 400, margin: 2 });
  storeFile(world, key, picture);
  return fileAddress(key);
}

/**
 * Stores a QR code that opens `/other-side`, where the customer pays for or accepts the item with this id. Returns
 * the picture's address. `folder` is the folder of the picture.
 */
export const customerCode = (
  call: Pick<Call<unknown>, "world" | "fileAddress" | "origin">,
  folder: string,
  id: string,
) => qrPicture(call, `${folder}/${id}.png`, `${call.origin}/other-side#${id}`);
