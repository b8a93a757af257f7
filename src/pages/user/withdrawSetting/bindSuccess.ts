type Texts = Partial<Record<"type" | "title" | "otherDesc" | "otherBtn", string>>;

const ACCOUNTS: Partial<Record<string, string>> = { alipay: "支付宝", card: "银行卡" };

/** Returns the texts of the success page: those for a bound account, or those that the page before passes. */
export function successTexts({ type = "", title, otherDesc, otherBtn }: Texts) {
  const account = ACCOUNTS[type];
  if (account) {
    return {
      title: `绑定${account}`,
      message: `${account}绑定成功`,
      button: "返回个人中心",
      isAccount: true,
    };
  }
  return type === "other" ? { title, message: otherDesc, button: otherBtn } : {};
}
