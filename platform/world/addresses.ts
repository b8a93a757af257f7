import type { DeliveryAddress, ParsedAddress } from "@/apis/catalogue";
import type { Engineer } from "./engineers";
import { resolveAddress } from "./regions";
import { slice } from "./slice";

/** Where an engineer has parts sent to. */
export const addressesOf = slice<Engineer, DeliveryAddress[]>(({ info, mobile }) => [
  {
    id: 1,
    name: info.name ?? "",
    mobile,
    city: "浙江省杭州市西湖区",
    address: "文三路 90 号东部软件园 2 号楼",
    default: 1,
  },
  { id: 2, name: "仓库李师傅", mobile: "13700006666", city: "浙江省杭州市余杭区", address: "良睦路 1288 号" },
]);

/** Takes a pasted text apart, such as "李明 13900001111 浙江省杭州市西湖区文三路 90 号". */
export function receiverIn(text: string): ParsedAddress {
  const [phone] = /1\d{10}/.exec(text) ?? [];
  if (!phone) return { address_components: resolveAddress(text) };
  const words = text.replace(phone, " ").split(/[\s,，]+/);
  const name = words.find((word) => /^\p{Script=Han}{2,4}$/u.test(word)) ?? "";
  const place = words.filter((word) => word !== name).join(" ");
  return { name, phone, address_components: resolveAddress(place) };
}
