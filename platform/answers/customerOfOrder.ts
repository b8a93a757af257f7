/** What the engineer corrects or notes on his order. */
import * as catalogue from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import { answer, Told } from "../answer";
import { refuse } from "../refusal";
import { factsOf } from "../world/ownOrders/facts";
import { ownOrder } from "../world/ownOrders/moves";

export default [
  answer(catalogue.modifyCustomerPhoneApi, ({ world, engineer, body }) => {
    if (!/^1[3-9]\d{9}$/.test(body.phone)) refuse("手机号格式不正确");
    factsOf(ownOrder(world, engineer, body.orderNo)).customerRealPhone = body.phone;
  }),
  answer(catalogue.editCustomerAddressApi, ({ world, engineer, body }) => {
    const address = body.city.replaceAll("|", "") + body.address;
    Object.assign(factsOf(ownOrder(world, engineer, body.orderNo)), { address, cityAddress: address });
  }),
  answer(catalogue.addServicesRemark, ({ world, engineer, body }) => {
    if (!body.remark.trim()) refuse("请输入备注信息");
    const facts = factsOf(ownOrder(world, engineer, body.orderNo));
    facts.servicesRemark = [...listOf(facts.servicesRemark), body.remark];
    return new Told("备注已添加", {});
  }),
];
