import { expect, it } from "vitest";
import type { AppRole } from "@/apis/records/user";
import { searchQuery, type SearchForm } from "./searchForm";

const empty: SearchForm = {
  wordKind: "keyword",
  keyword: "",
  statuses: [],
  period: [],
  teamIds: [],
  engineerIds: [],
};

it.each<[string, Partial<SearchForm>, AppRole, object]>([
  ["nothing chosen", {}, "engineer", { teamId: "" }],
  ["one status", { statuses: ["3"] }, "engineer", { teamId: "", status: "3" }],
  [
    "several statuses, in the order of the taps",
    { statuses: ["5", "3"] },
    "engineer",
    { teamId: "", status: '["5","3"]' },
  ],
  [
    "a period",
    { timeKind: "appointTime", period: ["2024-05-01", "2024-05-20"] },
    "engineer",
    { teamId: "", appointTime: '["2024-05-01","2024-05-20"]' },
  ],
  ["an engineer's teams", { teamIds: [7, 8] }, "engineer", { teamId: "7,8" }],
  [
    "a leader's group",
    { groupId: 4, engineerIds: [1, 2] },
    "groupLeader",
    { groupId: 4, engineerId: "[1,2]" },
  ],
  ["a provider's engineers", { engineerIds: [] }, "service", { teamId: 9, engineerId: "" }],
])("searches for %s", (_, chosen, role, query) => {
  expect(searchQuery({ ...empty, ...chosen }, role, { teamId: 9 })).toEqual({
    status: "",
    orderType: "",
    keyword: "",
    ...query,
  });
});

it.each<[SearchForm["wordKind"], string, string]>([
  ["orderNo", " QL2024 0501\u00a0", "QL20240501"],
  ["mobile", "+86 138 0000 0001", "13800000001"],
  ["customerName", " 王 １ ", "王 1"],
  ["keyword", "139 0001 0108\u202c", "13900010108"],
  ["keyword", " 智能锁 K20 ", "智能锁 K20"],
])("removes needless blanks from a search by %s", (wordKind, keyword, sent) => {
  expect(searchQuery({ ...empty, wordKind, keyword }, "engineer")).toMatchObject({ [wordKind]: sent });
});

it("searches for a number only in the chosen field", () => {
  const query = searchQuery({ ...empty, wordKind: "mobile", keyword: "138" }, "engineer");
  expect(query).toMatchObject({ mobile: "138" });
  expect(query).not.toHaveProperty("keyword");
});
