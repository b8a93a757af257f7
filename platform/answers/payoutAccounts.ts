import * as catalogue from "@/apis/catalogue";
import { answer, WithMessage } from "../answer";
import { bindAlipay, bindBank, boundAccounts, seeAccounts } from "../world/money/payoutAccounts";

export default [
  answer(catalogue.checkAnyAccountBind, ({ engineer }) => ({
    hasAnyBind: Object.keys(boundAccounts(engineer)).length ? 1 : 0,
  })),
  answer(catalogue.getBindAccountInfoApi, ({ world, engineer }) => {
    const { alipay, personal } = seeAccounts(world, engineer);
    return { alipay: Boolean(alipay), bankCard: Boolean(personal) };
  }),

  answer(
    catalogue.getBindAlipayInfo,
    ({ world, engineer }) =>
      seeAccounts(world, engineer).alipay ?? { account: "", name: engineer.info.name ?? "", idcardNo: "" },
  ),
  answer(catalogue.bindAlipay, ({ world, engineer, body: { account, name, idCardNo: idcardNo } }) => {
    bindAlipay(world, engineer, { account, name, idcardNo });
    return new WithMessage("绑定成功", {});
  }),

  answer(catalogue.getBindBankInfo, ({ world, engineer, body }) => {
    const accountInfo = seeAccounts(world, engineer)[body.accountType];
    return accountInfo ? { accountInfo } : [];
  }),
  answer(catalogue.bindBank, ({ world, engineer, body }) => bindBank(world, engineer, body)),
];
