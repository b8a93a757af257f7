import type { InvoiceParty } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";

/** Returns all details that an invoice needs, as text to paste into a message. Missing details stay blank. */
export function invoiceText(
  party: Partial<InvoiceParty>,
  applyMoney: NumberLike,
  baseTaxRatio?: NumberLike,
): string {
  const lines = {
    公司名称: party.company,
    纳税人识别号: party.companyId,
    发票类型: "增值税专用发票",
    发票内容: "服务费",
    税务登记地址: party.registerAddr,
    税务联系电话: party.contactTel,
    账号: party.account,
    开户银行: party.bankAccount,
    开票总金额: applyMoney && `${applyMoney}元`,
    开票税点: baseTaxRatio == null ? "" : `${baseTaxRatio}%`,
    收件人: party.receiver,
    收件地址: party.deliveryAddr,
  };
  const texts = Object.entries(lines).map(([name, value]) => `${name}：${value ?? ""}；\n`);
  return `\n${texts.join("")}`;
}
