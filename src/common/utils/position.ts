import { phone, type GeoAddress } from "@/kit";

/** Returns an address as one text, from the province to the place name. Unknown parts are left out. */
export function getAddressName(address?: GeoAddress): string {
  const { province, city, district, street, streetNum, poiName } = address ?? {};
  return [province, city, district, street, streetNum, poiName].filter(Boolean).join("");
}

/** Returns the current position with its address as one text. */
export async function getLocationAddressName() {
  const position = await phone.location.current({ highAccuracy: true });
  return { ...position, addressStr: getAddressName(position.address) };
}
