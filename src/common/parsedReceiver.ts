import type { ParsedAddress } from "@/apis/catalogue";

/** The receiver that the servers recognised in a pasted text. Only what was found: the rest of the form stays as it is. */
export function parsedReceiver(result?: Partial<ParsedAddress> | null) {
  const { name, phone: mobile, address_components: place } = result ?? {};
  const city = [place?.province, place?.city, place?.district].join("");
  const found = Object.entries({ name, mobile, city, address: place?.address }).filter(([, text]) => text);
  return Object.fromEntries(found) as { name?: string; mobile?: string; city?: string; address?: string };
}
