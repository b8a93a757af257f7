import { post, postWithoutArgs } from "../endpoint";
import type { NameByCode } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";
import type { Notice, SchoolCard } from "./notices";

export const getRuleListConfigApi = postWithoutArgs<NameByCode>(
  "/jtvd/m/school/schoolRule/getRuleListConfig",
);
export const getRuleListApi = post<
  { type: NumberLike; page: number; pageSize: number },
  { list: ServerList<SchoolCard> }
>("/jtvd/m/school/schoolRule/getRuleList");
export const getRuleDetailApi = post<{ id: NumberLike }, Notice>("/jtvd/m/school/schoolRule/ruleDetail", {
  loading: true,
  loadingTitle: "获取规则详情中",
});
export const setRuleReadApi = post<{ id: NumberLike }>("/jtvd/m/school/schoolRule/ruleRead");
