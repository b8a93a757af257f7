import QRCode from "qrcode";
import type { Call } from "./answer";
import { storeFile } from "./world/storage";

/** Stores a picture that leads whoever scans it to `link`, and answers its address. */
export async function qrPicture(
  { world, fileAddress }: Pick<Call<unknown>, "world" | "fileAddress">,
  key: string,
  link: string,
): Promise<string> {
  const picture = await QRCode.toBuffer(link, { width: 400, margin: 2 });
  storeFile(world, key, picture);
  return fileAddress(key);
}

/** Leads the customer to the other side, where he pays or accepts what stands under this id. */
export const customerCode = (
  call: Pick<Call<unknown>, "world" | "fileAddress" | "origin">,
  folder: string,
  id: string,
) => qrPicture(call, `${folder}/${id}.png`, `${call.origin}/other-side#${id}`);
