import { phone, type GeoAddress } from "@/kit";

/** Province to place name in one text; what is unknown is left out. */
export function getAddressName(address?: GeoAddress): string {
  const { province, city, district, street, streetNum, poiName } = address ?? {};
  return [province, city, district, street, streetNum, poiName].filter(Boolean).join("");
}

/** The current position with its address as one text. */
export async function getLocationAddressName() {
  const position = await phone.location.current({ highAccuracy: true });
  return { ...position, addressStr: getAddressName(position.address) };
}
