/** Whom an order can be given to, and what came of it. */
import type { DispatchCandidate, DispatchGroup, DispatchResult } from "@/apis/catalogue";
import { listOf, type ServerList } from "@/apis/serverList";
import { cleanCode } from "@/pages/common/forms/cleanNumber";

type Answer = ServerList<DispatchCandidate> | Record<string, DispatchGroup>;

export interface Team {
  /** None for a group leader, who is sent the members alone. */
  groups: { key: string; name: string; members: DispatchCandidate[] }[];
  /** An engineer of two groups stands here twice. */
  everyone: DispatchCandidate[];
}

const isGroup = (row: DispatchCandidate | DispatchGroup): row is DispatchGroup =>
  "members" in row || "groupName" in row;

/** Read by its shape: the role may have been switched on another phone. */
export function teamFor(answer: Answer): Team {
  const rows = Object.entries((answer ?? {}) as Record<string, DispatchCandidate | DispatchGroup | null>);
  const groups = rows.flatMap(([key, row]) =>
    row && isGroup(row) ? { key, name: row.groupName || key, members: listOf(row.members) } : [],
  );
  const single = rows.flatMap(([, row]) => (row && !isGroup(row) ? row : []));
  return { groups, everyone: [...single, ...groups.flatMap(({ members }) => members)] };
}

/** Finds people by a part of their name or mobile number; copied numbers contain blanks. */
export const matching = <Member extends { name?: string; mobile?: string }>(
  members: Member[],
  text: string,
): Member[] => {
  const [part, digits] = [text.trim(), cleanCode(text)];
  return members.filter(
    ({ name, mobile }) => `${name ?? ""}`.includes(part) || `${mobile ?? ""}`.includes(digits),
  );
};

/** Where the assignment was started. */
export const nameOfStart = (from?: string) => (from === "task" ? "任务大厅" : "订单详情");

export interface Outcome {
  isAssigned: boolean;
  /** What the engineer has to know or do for the partner platform. */
  notice?: { title: string; textArr: string[]; sureBtnName: string; cancelBtnName?: string };
}

/** Nothing: the order was not assigned, and the servers do not say why. */
export function outcomeOf(
  { assignResult, zaduzAssignResult, assignSelf }: DispatchResult,
  { name, mobile }: DispatchCandidate,
  from?: string,
): Outcome | undefined {
  const back = `返回${nameOfStart(from)}`;
  if (assignResult && zaduzAssignResult) return { isAssigned: true };
  if (assignResult) {
    const text = `请先告知${name}(${mobile})注册ziv(新版)，否则将无法核销。`;
    return { isAssigned: true, notice: { title: "派单成功", textArr: [text], sureBtnName: back } };
  }
  if (zaduzAssignResult || !assignSelf) return undefined;
  const textArr = ["请先注册ziv(新版)账号。"];
  return {
    isAssigned: false,
    notice: { title: "派单失败", textArr, sureBtnName: "重新选择", cancelBtnName: back },
  };
}
