import type { Flag } from "@/apis/records/common";

const ACCOUNTS = new Map([
  ["alipay", "支付宝"],
  ["card", "银行卡"],
]);

/** What the bill pages report, with the title. A link could claim any other success in `otherDesc`. */
const REPORTS = new Map([
  ["导出成功", "查看账单"],
  ["您的申诉已收到，平台将尽快给您反馈", "提交成功"],
]);

/** Returns the texts of the success page: those for a bound account, or those for what a bill page reports. */
export function successTexts({ type = "", otherDesc = "" }: Partial<Record<"type" | "otherDesc", string>>) {
  const account = ACCOUNTS.get(type);
  if (account) {
    return {
      title: `绑定${account}`,
      message: `${account}绑定成功`,
      button: "返回个人中心",
      isAccount: true,
    };
  }
  const title = type === "other" && REPORTS.get(otherDesc);
  return title ? { title, message: otherDesc, button: "返回账单列表" } : {};
}

/** Says which payout account is still missing. Most engineers need both to withdraw money. */
export function missingAccount({ alipay, bankCard }: { alipay?: Flag; bankCard?: Flag }): string {
  if (alipay !== undefined && !alipay) return "支付宝账号还未绑定";
  return bankCard !== undefined && !bankCard ? "银行卡账号还未绑定" : "";
}
