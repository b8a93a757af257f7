/** What 好太太 wants to know of a repair: items from a tree that its servers hand out level by level, and a programme. */
import type { RepairInfo } from "@/apis/catalogue";
import type { ServerRecord } from "@/apis/types";
import type { Question } from "@/pages/common/forms/formCheck";

/** As it is sent; `fullId` is a JSON text with the item's whole path. */
export interface HttItem {
  fullId: string;
  fullName: string;
}

export interface HttAnswers {
  items: HttItem[];
  /** JSON text of its name and id. */
  program: string;
  checkResult: string;
}

export const noHttAnswers = (): HttAnswers => ({ items: [], program: "", checkResult: "" });

interface Level {
  /** Under this key the id of the node above asks for the level. */
  askedBy: "srcErrorAssemblyId" | "errorModuleId" | "errorGroupId" | "questionOneId";
  /** The fields of a record that hold its id and name. */
  id: string;
  name: string;
  /** The node's place in `fullId`. */
  member: string;
}

const REPAIR_LEVELS: Level[] = [
  { askedBy: "srcErrorAssemblyId", id: "errormoduleid", name: "name", member: "errorModuleId" },
  { askedBy: "errorModuleId", id: "errorgroupid", name: "name", member: "errorGroupId" },
  { askedBy: "errorGroupId", id: "errorid", name: "name", member: "errorId" },
];

const CHECK_LEVELS: Level[] = [
  {
    askedBy: "srcErrorAssemblyId",
    id: "new_service_question_one_id",
    name: "new_service_question_one_idname",
    member: "one",
  },
  {
    askedBy: "questionOneId",
    id: "new_service_question_two_id",
    name: "new_service_question_two_idname",
    member: "two",
  },
];

/** Only looks for the fault; a repair knows the faulty assembly. */
export const isCheckOrder = ({ httErrAssemblyId }: RepairInfo) => !httErrAssemblyId;

export const levelsOf = (info: RepairInfo) => (isCheckOrder(info) ? CHECK_LEVELS : REPAIR_LEVELS);

export function itemBelow(above: HttItem | undefined, level: Level, record: ServerRecord): HttItem {
  const name = String(record[level.name] ?? "");
  const path = above ? (JSON.parse(above.fullId) as object) : {};
  return {
    fullId: JSON.stringify({ ...path, [level.member]: { name, id: record[level.id] } }),
    fullName: above ? `${above.fullName}-${name}` : name,
  };
}

/** An item that was chosen before keeps its place. */
export const withItems = (items: HttItem[], chosen: HttItem[]): HttItem[] => [
  ...new Map([...items, ...chosen].map((item) => [item.fullId, item])).values(),
];

export const httQuestions = ({ items, program, checkResult }: HttAnswers, info: RepairInfo): Question[] => [
  { name: "items", answer: items, missing: "请选择维修项目" },
  { name: "program", answer: program, missing: "请选择服务项目" },
  { name: "checkResult", answer: checkResult, missing: isCheckOrder(info) && "请选择检修结果" },
];

export const httFields = ({ items, program, checkResult }: HttAnswers) => ({
  httRepairExtraInfo: JSON.stringify(items.map(({ fullId }) => JSON.parse(fullId) as object)),
  httRepairProgram: program,
  httCheckRepairResult: checkResult,
});
