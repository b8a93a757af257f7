import { $apis } from "@/apis";
import { $mServices } from "@/config/services.config";

/** Returns the key of an uploaded file, which records contain instead of its address. A key is returned unchanged. */
export function getObject(address = ""): string {
  if (!address.startsWith("http")) return address;
  const [path = ""] = decoded(address).split("?");
  // Storage hosts end in ".com"; the slash after it does not belong to the key.
  const hostEnd = path.indexOf("com");
  return hostEnd < 0 ? path : path.slice(hostEnd + 4);
}

/**
 * Returns a record as text to compare it with another state of the same record. Addresses of files are replaced by their
 * keys, because servers may sign the address of the same file anew each time.
 */
export const textToCompare = (record: unknown) =>
  String(JSON.stringify(record)).replace(/https?:[^"\\\s,]+/g, (address) => getObject(address));

function decoded(address: string): string {
  try {
    return decodeURI(address);
  } catch {
    return address;
  }
}

/** Loads the cover picture that the servers have made of a video. */
export async function getVideoCover(address: string) {
  const { data } = await $apis.getVideoCoverApi({ object: getObject(address) });
  return data;
}

/** Returns the file's address on the faster delivery host, if it has one. */
export function exchangeOssDomainToCFDomain(address: string): string {
  const [storage, delivery] = $mServices.deliveryHosts.find(([host = ""]) => address.includes(host)) ?? [];
  return storage && delivery ? address.replace(storage, delivery) : address;
}

export function base64ToBlob(dataUrl: string, type?: string): Blob {
  const [head = "", content = ""] = dataUrl.split(",");
  const bytes = Uint8Array.from(atob(content), (letter) => letter.charCodeAt(0));
  return new Blob([bytes], { type: /:(.*?);/.exec(head)?.[1] ?? type });
}

export const getBlobUrl = (blob: Blob) => URL.createObjectURL(blob);

export const base64ToUrl = (dataUrl: string) => getBlobUrl(base64ToBlob(dataUrl));

export function base64ToFile(dataUrl: string, filename: string): File {
  const blob = base64ToBlob(dataUrl);
  return new File([blob], filename, { type: blob.type });
}
