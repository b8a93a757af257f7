// The Alipay and bank accounts to which engineers withdraw their money.
import type { AlipayAccount, BankAccount, BankAccountBody, PayoutAccount } from "@/apis/catalogue";
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import type { World } from "../world";
import { payoutSetup } from "./payoutSetup";
import { hasPassedPassword } from "./withdrawPassword";

export const boundAccounts = (engineer: Engineer) => payoutSetup(engineer).accounts;

/** Returns the accounts. Refuses unless the withdrawal password was entered. */
export function seeAccounts(world: World, engineer: Engineer) {
  if (!hasPassedPassword(world, engineer)) refuse("未通过密码验证");
  return boundAccounts(engineer);
}

function mayBind(world: World, engineer: Engineer) {
  if (!hasPassedPassword(world, engineer)) refuse("未授权操作,请重新验证提现密码");
  return boundAccounts(engineer);
}

function checkHolder(name: string, idCardNo: string) {
  if (!name) refuse("请填写收款人姓名");
  if (!/^\d{17}[\dX]$/i.test(idCardNo)) refuse("请填写正确的身份证号");
}

export function bindAlipay(world: World, engineer: Engineer, { account, name, idcardNo }: AlipayAccount) {
  const accounts = mayBind(world, engineer);
  checkHolder(name, idcardNo);
  if (!/^(1\d{10}|[^@\s]+@[^@\s]+)$/.test(account)) refuse("支付宝账号应为手机号或邮箱");
  accounts.alipay = { account, name, idcardNo };
}

export function bindBank(world: World, engineer: Engineer, body: BankAccountBody) {
  const accounts = mayBind(world, engineer);
  const { accountType, accountNo: bankNo, accountName: name, belong: bank } = body;
  if (!/^\d{8,30}$/.test(bankNo)) refuse("请填写正确的银行卡号");
  if (!bank) refuse("请填写开户银行");
  if (accountType === "personal") {
    const { idCardNo = "" } = body;
    checkHolder(name, idCardNo);
    accounts.personal = { bank, bankNo, name, idCardNo };
  } else {
    const { openAccountNo: openNo } = body;
    if (!name) refuse("请填写企业名称");
    if (!openNo) refuse("请填写开户许可证号");
    accounts.company = { bank, bankNo, name, openNo };
  }
}

/** An account as withdrawals show it: without its full number. */
export type NamedAccount = PayoutAccount & { merchant: string };

const bankNamed = (way: PayoutAccount["way"], { bank, bankNo, name }: BankAccount): NamedAccount => ({
  way,
  merchant: "银行卡",
  name,
  account: `${bank} 尾号${bankNo.slice(-4)}`,
});

export function payoutAccounts(engineer: Engineer): NamedAccount[] {
  const { alipay, personal, company } = boundAccounts(engineer);
  return [
    ...(alipay
      ? [
          {
            way: "alipay" as const,
            merchant: "支付宝",
            name: alipay.name,
            account: `${alipay.account.slice(0, 3)}****${alipay.account.slice(-4)}`,
          },
        ]
      : []),
    ...(personal ? [bankNamed("personalBank", personal)] : []),
    ...(company ? [bankNamed("companyBank", company)] : []),
  ];
}
