import type { GongniuPhenomenon, GongniuProduct, GongniuRepair, GongniuReport } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import type { Question } from "@/pages/common/forms/formCheck";
import type { TreeNode } from "@/pages/common/forms/tree";

type NameOf = (fault: GongniuPhenomenon) => string;

function branches(
  faults: GongniuPhenomenon[],
  keyOf: NameOf,
  nameOf: NameOf,
  below: (faults: GongniuPhenomenon[]) => TreeNode[],
): TreeNode[] {
  const groups = new Map<string, { name: string; faults: GongniuPhenomenon[] }>();
  for (const fault of faults) {
    const group = groups.get(keyOf(fault)) ?? { name: nameOf(fault), faults: [] };
    group.faults.push(fault);
    groups.set(keyOf(fault), group);
  }
  return [...groups]
    .map(([key, group]) => ({ key, name: group.name, children: below(group.faults) }))
    .sort((one, other) => one.name.localeCompare(other.name));
}

const leaves = (faults: GongniuPhenomenon[]): TreeNode[] =>
  faults.map((fault) => ({ key: fault.id, name: fault.description, record: { ...fault } }));

/** Returns the faults as a tree: kind, name, description. */
export const faultTree = (faults: GongniuPhenomenon[]): TreeNode[] =>
  branches(
    faults,
    ({ typeId }) => `type/${typeId}`,
    ({ type }) => type,
    (ofType) =>
      branches(
        ofType,
        ({ typeId, name, code }) => `type/${typeId}/${name}-${code}`,
        ({ name }) => name,
        leaves,
      ),
  );

/** Returns a new repair record for a fault. Changing the fault starts over, because each fault has its own repairs. */
export const repairOf = ({ id, code, typeId, type, description }: GongniuPhenomenon): GongniuRepair => ({
  phenomenonId: id,
  phenomenonCode: code,
  phenomenonName: description,
  phenomenonTypeId: typeId,
  phenomenonTypeName: type,
  description,
});

/** Returns undefined for 0, which the servers use for "nothing chosen". */
const chosen = (id?: NumberLike) => (Number(id) === 0 ? undefined : id);

export const repairQuestions = (products: GongniuProduct[], report: GongniuReport): Question[] => [
  ...products.map(({ id }) => ({
    name: `fault${id}`,
    answer: report[id],
    missing: "请将所有故障信息填写完整",
  })),
  ...products.flatMap(({ id }) => [
    { name: `action${id}`, answer: chosen(report[id]?.action1Id), missing: "请选择维修动作1" },
    { name: `part${id}`, answer: chosen(report[id]?.part1Id), missing: "请选择维修配件1" },
  ]),
];
