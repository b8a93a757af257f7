// The engineers to whom an order can be assigned, and the result of an assignment.
import type { DispatchCandidate, DispatchGroup, DispatchResult } from "@/apis/catalogue";
import { listOf, type ServerList } from "@/apis/serverList";
import { partnerResult } from "./partnerPlatform";

type Answer = ServerList<DispatchCandidate> | Record<string, DispatchGroup>;

export interface Team {
  /** Empty for group leaders, who get only a list of their members. */
  groups: { key: string; name: string; members: DispatchCandidate[] }[];
  /** All engineers. Those who are in two groups are listed twice. */
  everyone: DispatchCandidate[];
}

const isGroup = (row: DispatchCandidate | DispatchGroup): row is DispatchGroup =>
  "members" in row || "groupName" in row;

/**
 * Returns the engineers to choose from. The shape of the servers' answer shows whether there are groups; the user's
 * role doesn't, because it may have been switched on another phone.
 */
export function teamFor(answer: Answer): Team {
  const rows = Object.entries((answer ?? {}) as Record<string, DispatchCandidate | DispatchGroup | null>);
  const groups = rows.flatMap(([key, row]) =>
    row && isGroup(row) ? { key, name: row.groupName || key, members: listOf(row.members) } : [],
  );
  const single = rows.flatMap(([, row]) => (row && !isGroup(row) ? row : []));
  return { groups, everyone: [...single, ...groups.flatMap(({ members }) => members)] };
}

/** Returns the question before an assignment. It names the engineer who loses the order. */
export function questionFor({ name, mobile }: DispatchCandidate, present?: string): string {
  const isReplaced = present && present !== name;
  return isReplaced ? `将订单从${present}改派给${name}（${mobile}）？` : `将订单指派给${name}（${mobile}）？`;
}

/** Returns the name of the page where the assignment was started. */
export const nameOfStart = (from?: string) => (from === "task" ? "任务大厅" : "订单详情");

export interface Outcome {
  isAssigned: boolean;
  /** What the engineer has to know or do because of the partner platform. */
  notice?: { title: string; textArr: string[]; sureBtnName: string; cancelBtnName?: string };
}

/** Returns the result of an assignment; undefined if it failed and the servers don't say why. */
export function outcomeOf(
  answer: DispatchResult,
  member: DispatchCandidate,
  from?: string,
): Outcome | undefined {
  const { isDone, text } = partnerResult(answer.assignResult, answer, member);
  if (!text) return isDone ? { isAssigned: true } : undefined;
  const back = `返回${nameOfStart(from)}`;
  const notice = isDone
    ? { title: "派单成功", textArr: [text], sureBtnName: back }
    : { title: "派单失败", textArr: [text], sureBtnName: "重新选择", cancelBtnName: back };
  return { isAssigned: isDone, notice };
}
