import type { Page } from "@playwright/test";
import gcoord from "gcoord";

/** A customer with the position of the door in GCJ-02, as the servers store it. */
export const customer = {
  name: "王女士",
  mobile: "13900010001",
  district: "西湖区",
  street: "古墩路 673 号",
  long: 120.1037,
  lat: 30.3012,
};

/** Puts the phone at the customer's door and allows the app to read its position. Phones measure in WGS-84. */
export async function standAtDoor(page: Page) {
  const door: [number, number] = [customer.long, customer.lat];
  const [longitude, latitude] = gcoord.transform(door, gcoord.GCJ02, gcoord.WGS84);
  await page.context().grantPermissions(["geolocation"]);
  await page.context().setGeolocation({ longitude, latitude });
}
