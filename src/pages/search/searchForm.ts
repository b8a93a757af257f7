import type { TeamsInfo } from "@/apis/catalogue/orderTab";
import type { AppRole } from "@/apis/records/user";
import { cleanCode, cleanMobile, toHalfWidth } from "@/pages/common/forms/cleanNumber";

/** The fields in which the text can be searched. */
export const wordKinds = [
  { key: "keyword", name: "关键词" },
  { key: "orderNo", name: "订单号" },
  { key: "mobile", name: "手机号" },
  { key: "customerName", name: "客户名" },
] as const;

export const timeKinds = [
  { key: "acceptTime", name: "接单时间" },
  { key: "appointTime", name: "预约时间" },
  { key: "installTime", name: "核销时间" },
  { key: "finishTime", name: "完结时间" },
] as const;

type Keys = (string | number)[];

export interface SearchForm {
  wordKind: (typeof wordKinds)[number]["key"];
  keyword: string;
  statuses: Keys;
  orderType?: string | number;
  timeKind?: (typeof timeKinds)[number]["key"];
  /** The first and the last day. Empty if no period is chosen. */
  period: string[];
  teamIds: Keys;
  groupId?: string | number;
  engineerIds: Keys;
}

const cleanText = (typed: string) => toHalfWidth(typed).trim();
/** Removes all blanks from a text that is only a number, such as a copied mobile number. */
const cleanKeyword = (typed: string) =>
  /^[\d\s\p{Cf}]+$/u.test(toHalfWidth(typed)) ? cleanCode(typed) : cleanText(typed);
const cleaners: Record<SearchForm["wordKind"], (typed: string) => string> = {
  keyword: cleanKeyword,
  orderNo: cleanCode,
  mobile: cleanMobile,
  customerName: cleanText,
};

/** Returns a single key as it is, and several as a JSON text, as the servers expect. */
const statusText = (keys: Keys) => (keys.length > 1 ? JSON.stringify(keys) : String(keys[0] ?? ""));
const jsonOrNothing = (keys: Keys) => (keys.length ? JSON.stringify(keys) : "");

function whoseOrders(form: SearchForm, role?: AppRole, { teamId }: TeamsInfo = {}) {
  if (role === "engineer") return { teamId: form.teamIds.join(",") };
  const engineerId = jsonOrNothing(form.engineerIds);
  return role === "groupLeader"
    ? { groupId: form.groupId ?? "", engineerId }
    : { teamId: teamId ?? "", engineerId };
}

/** Returns the query of the results page. */
export const searchQuery = (form: SearchForm, role?: AppRole, teams?: TeamsInfo) => ({
  status: statusText(form.statuses),
  orderType: form.orderType ?? "",
  ...(form.timeKind && { [form.timeKind]: JSON.stringify(form.period) }),
  ...whoseOrders(form, role, teams),
  [form.wordKind]: cleaners[form.wordKind](form.keyword),
});
