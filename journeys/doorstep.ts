import type { Page } from "@playwright/test";
import gcoord from "gcoord";

/** A customer at whose door an engineer can stand; the servers know the place in GCJ-02. */
export const customer = {
  name: "王女士",
  mobile: "13900010001",
  district: "西湖区",
  street: "古墩路 673 号",
  long: 120.1037,
  lat: 30.3012,
};

/** Puts the phone there and lets the app know where it is; a phone measures in WGS-84. */
export async function standAtDoor(page: Page) {
  const door: [number, number] = [customer.long, customer.lat];
  const [longitude, latitude] = gcoord.transform(door, gcoord.GCJ02, gcoord.WGS84);
  await page.context().grantPermissions(["geolocation"]);
  await page.context().setGeolocation({ longitude, latitude });
}
