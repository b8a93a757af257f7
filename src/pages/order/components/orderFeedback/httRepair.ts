// Questions of the brand 好太太 about a repair: items from a tree that is loaded level by level, and a service programme.
import type { RepairInfo } from "@/apis/catalogue";
import type { ServerRecord } from "@/apis/types";
import type { Question } from "@/pages/common/forms/formCheck";

/** A chosen item as it is sent. `fullId` is a JSON text with the item's whole path. */
export interface HttItem {
  fullId: string;
  fullName: string;
}

export interface HttAnswers {
  items: HttItem[];
  /** JSON text with the programme's name and id. */
  program: string;
  checkResult: string;
}

export const noHttAnswers = (): HttAnswers => ({ items: [], program: "", checkResult: "" });

interface Level {
  /** The parameter with the parent's id in the request that loads this level. */
  askedBy: "srcErrorAssemblyId" | "errorModuleId" | "errorGroupId" | "questionOneId";
  /** The field with an option's id in the servers' answer. `name` is the field with its name. */
  id: string;
  name: string;
  /** The key under which `fullId` contains the option chosen at this level. */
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

/** Returns whether the order is only a check to find the fault. Repair orders name the faulty assembly. */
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

/** Adds the chosen items. Those that were chosen before keep their place. */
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
