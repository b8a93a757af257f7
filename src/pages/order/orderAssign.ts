/** Whom an order can be given to, and what came of it. */
import type { DispatchCandidate, DispatchGroup, DispatchResult } from "@/apis/catalogue";
import type { AppRole } from "@/apis/records/user";
import { listOf, type ServerList } from "@/apis/serverList";

type Answer = ServerList<DispatchCandidate> | Record<string, DispatchGroup>;

export interface Team {
  /** A group leader has one, and sees no groups. */
  groups: { key: string; name: string; members: DispatchCandidate[] }[];
  /** An engineer of two groups stands here twice. */
  everyone: DispatchCandidate[];
}

export function teamFor(role: AppRole | undefined, answer: Answer): Team {
  if (role === "groupLeader")
    return { groups: [], everyone: listOf(answer as ServerList<DispatchCandidate>) };
  if (role !== "service" && role !== "dispatcher") return { groups: [], everyone: [] };
  const groups = Object.entries((answer ?? {}) as Record<string, DispatchGroup | null>).map(
    ([key, group]) => ({
      key,
      name: group?.groupName || key,
      members: listOf(group?.members),
    }),
  );
  return { groups, everyone: groups.flatMap(({ members }) => members) };
}

/** As typed: part of a name or of a number. */
export const matching = <Member extends { name?: string; mobile?: string }>(
  members: Member[],
  text: string,
): Member[] =>
  members.filter(({ name, mobile }) => `${name ?? ""}`.includes(text) || `${mobile ?? ""}`.includes(text));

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
