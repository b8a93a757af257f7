import type { ParsedAddress } from "@/apis/catalogue";

/**
 * Returns the receiver that the servers recognised in a pasted text, or undefined if they found nothing. What the text
 * lacks is empty: with a field of an earlier receiver, the parcel would go to the wrong place.
 */
export function parsedReceiver(result?: Partial<ParsedAddress> | null) {
  const { name, phone, address_components: place } = result ?? {};
  const found = {
    name: name || "",
    mobile: phone || "",
    city: [place?.province, place?.city, place?.district].join(""),
    address: place?.address || "",
  };
  return Object.values(found).some(Boolean) ? found : undefined;
}
