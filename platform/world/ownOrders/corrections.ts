// Corrections and notes that an engineer adds to an order.
import { listOf } from "@/apis/serverList";
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import type { World } from "../world";
import { factsOf } from "./facts";
import { ownOrder } from "./moves";

export function correctPhone(world: World, engineer: Engineer, orderNo: string, phone: string) {
  if (!/^1[3-9]\d{9}$/.test(phone)) refuse("手机号格式不正确");
  factsOf(ownOrder(world, engineer, orderNo)).customerRealPhone = phone;
}

/** Corrects the address. `city` contains province, city and district, joined by "|". */
export function correctAddress(
  world: World,
  engineer: Engineer,
  { orderNo, city, address: street }: { orderNo: string; city: string; address: string },
) {
  const region = city.replaceAll("|", "");
  // Add province, city and district, unless the engineer has pasted an address that contains them.
  const address = street.startsWith(region) ? street : region + street;
  Object.assign(factsOf(ownOrder(world, engineer, orderNo)), { address, cityAddress: address });
}

export function addRemark(world: World, engineer: Engineer, orderNo: string, remark: string) {
  if (!remark.trim()) refuse("请输入备注信息");
  const facts = factsOf(ownOrder(world, engineer, orderNo));
  facts.servicesRemark = [...listOf(facts.servicesRemark), remark];
}
