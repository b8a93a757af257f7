import type { DeliveryAddress, ParsedAddress } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import { refuse } from "../refusal";
import type { Engineer } from "./engineers";
import { resolveAddress } from "./regions";
import { slice } from "./slice";

const SAMPLES: Record<string, DeliveryAddress[]> = {
  13800000001: [
    {
      id: 1,
      name: "陈建国",
      mobile: "13800000001",
      city: "浙江省杭州市西湖区",
      address: "文三路 90 号东部软件园 2 号楼",
      default: 1,
    },
    {
      id: 2,
      name: "仓库李师傅",
      mobile: "13700006666",
      city: "浙江省杭州市余杭区",
      address: "良睦路 1288 号",
      default: 0,
    },
  ],
};

/** The addresses to which an engineer's parts and prizes are sent. */
export const addressesOf = slice<Engineer, DeliveryAddress[]>(({ mobile }) => SAMPLES[mobile] ?? []);

const addressNamed = (engineer: Engineer, id?: NumberLike) =>
  addressesOf(engineer).find((one) => String(one.id) === String(id)) ?? refuse("该地址不存在");

export function saveAddress(
  engineer: Engineer,
  { id, ...sent }: Omit<DeliveryAddress, "id"> & { id?: NumberLike },
) {
  const { name, mobile, city, address } = sent;
  if (!/^1\d{10}$/.test(mobile)) refuse("请输入正确的手机号");
  // Like most servers, drop blanks around what was typed.
  const fields = { name: name.trim(), mobile, city, address: address.trim() };
  if (id) return Object.assign(addressNamed(engineer, id), fields);
  const addresses = addressesOf(engineer);
  const next = Math.max(0, ...addresses.map((one) => Number(one.id))) + 1;
  addresses.push({ id: next, ...fields, default: addresses.length ? 0 : 1 });
}

export function makeDefault(engineer: Engineer, id: NumberLike) {
  const chosen = addressNamed(engineer, id);
  for (const one of addressesOf(engineer)) one.default = one === chosen ? 1 : 0;
}

export function removeAddress(engineer: Engineer, id: NumberLike) {
  const addresses = addressesOf(engineer);
  addresses.splice(addresses.indexOf(addressNamed(engineer, id)), 1);
}

/** Reads name, phone number and address from a pasted text, such as "李明 13900001111 浙江省杭州市西湖区文三路 90 号". */
export function receiverIn(text: string): ParsedAddress {
  const [phone] = /1\d{10}/.exec(text) ?? [];
  if (!phone) return { address_components: resolveAddress(text) };
  const parts = text.replace(phone, " ").split(/[\s,，]+/);
  const name = parts.find((part) => /^\p{Script=Han}{2,4}$/u.test(part)) ?? "";
  const place = parts.filter((part) => part !== name).join(" ");
  return { name, phone, address_components: resolveAddress(place) };
}
