import type { ParsedAddress } from "@/apis/catalogue";

/**
 * Returns the receiver that the servers recognised in a pasted text. Fields that were not found are left out, so that
 * the form keeps what it has.
 */
export function parsedReceiver(result?: Partial<ParsedAddress> | null) {
  const { name, phone: mobile, address_components: place } = result ?? {};
  const city = [place?.province, place?.city, place?.district].join("");
  const found = Object.entries({ name, mobile, city, address: place?.address }).filter(([, text]) => text);
  return Object.fromEntries(found) as { name?: string; mobile?: string; city?: string; address?: string };
}
