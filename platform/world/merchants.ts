// Merchants to which an engineer can be bound.
import { refuse } from "../refusal";
import type { Engineer } from "./engineers";
import { slice } from "./slice";

/** Name and binding code of each merchant. */
export const MERCHANTS = [
  { name: "安居智能锁旗舰店", code: "AJ2086" },
  { name: "晴天晾衣机专营店", code: "QT5170" },
  { name: "木言定制家具杭州总店", code: "MY3392" },
];

export const merchantsOf = slice<Engineer, { names: string[] }>(({ id }) => ({
  names: id === 10001 ? ["晴天晾衣机专营店"] : [],
}));

/** Returns the code by which merchants bind an engineer. */
export const providerCodeOf = ({ id }: Engineer) => `FW${id}`;

export function bindMerchant(engineer: Engineer, code: string, name: string) {
  const { names } = merchantsOf(engineer);
  const merchant =
    MERCHANTS.find((one) => one.code === code.toUpperCase() && one.name === name) ??
    refuse("商户名称与编码不符，请核对");
  if (names.includes(merchant.name)) refuse("您已绑定该商户");
  names.push(merchant.name);
}
