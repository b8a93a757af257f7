import type { MarketplaceFees } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { addMoney, money, multiplyMoney, toCents } from "@/common/money";
import type { Question } from "@/pages/common/forms/formCheck";
import type { TreeNode } from "@/pages/common/forms/tree";

/** An item of the marketplace's price list that the customer has paid for. */
export interface ProjectFee {
  projectName: string;
  projectCategoryName: string;
  quantity: NumberLike;
  amount: string;
  price: NumberLike;
  unit: string;
  /** The engineer has typed the amount, so a new quantity does not change it. */
  amountManuallyEdited: boolean;
}

export const emptyFee = (): ProjectFee => ({
  projectName: "",
  projectCategoryName: "",
  quantity: 1,
  amount: "",
  price: "",
  unit: "",
  amountManuallyEdited: false,
});

export interface Project {
  name: string;
  parentName: string;
  price?: NumberLike;
  unit?: string;
}

export const projectTree = ({ config }: MarketplaceFees): TreeNode[] =>
  Object.entries(config ?? {}).map(([parentName, projects], place) => ({
    key: String(place),
    name: parentName,
    children: listOf(projects).map((project, index) => ({
      key: `${place}-${index}`,
      name: project.name,
      record: { ...project, parentName } satisfies Project,
    })),
  }));

const isNumber = (value: NumberLike) => !Number.isNaN(Number(value));

const calcAmount = (price: NumberLike, quantity: NumberLike) =>
  isNumber(price) && isNumber(quantity) ? multiplyMoney(price, quantity) : "";

/** Returns a typed amount with two decimals; empty if it is not a number. */
export const wholeAmount = (typed: string) => (typed.trim() && isNumber(typed) ? money(typed) : "");

export function withProject(
  fee: ProjectFee,
  { name, parentName, price = "", unit = "" }: Project,
): ProjectFee {
  const isAnother = fee.projectName && (fee.projectName !== name || fee.projectCategoryName !== parentName);
  const quantity = isAnother ? 1 : Number(fee.quantity) || 1;
  return {
    projectName: name,
    projectCategoryName: parentName,
    quantity,
    price,
    unit,
    amount: calcAmount(price, quantity),
    amountManuallyEdited: false,
  };
}

export function withQuantity(fee: ProjectFee, quantity: NumberLike): ProjectFee {
  const keepsAmount = fee.amountManuallyEdited || fee.price === "";
  return { ...fee, quantity, amount: keepsAmount ? fee.amount : calcAmount(fee.price, quantity) };
}

/** Reads a stored fee, in which fields may be missing because an older version of the app stored it. */
export function readFee(saved: Partial<Record<keyof ProjectFee, unknown>>): ProjectFee {
  const text = (field: keyof ProjectFee) => String(saved[field] ?? "");
  return {
    projectName: text("projectName"),
    projectCategoryName: text("projectCategoryName"),
    price: text("price"),
    unit: text("unit"),
    amount: text("amount"),
    quantity: Number(saved.quantity) > 0 ? Number(saved.quantity) : 1,
    amountManuallyEdited: Boolean(saved.amountManuallyEdited),
  };
}

export const nameOfProject = ({
  projectCategoryName,
  projectName,
}: Pick<ProjectFee, "projectCategoryName" | "projectName">) =>
  [projectName && projectCategoryName, projectName].filter(Boolean).join("-");

/** Returns the names of all items in one category of the price list. */
export const projectNames = ({ name: projectCategoryName, children }: TreeNode) =>
  listOf(children).map(({ name: projectName }) => nameOfProject({ projectCategoryName, projectName }));

export interface CollectedForm {
  feeList: ProjectFee[];
  /** Amount and description, for orders without a price list. */
  feeAmount: string;
  feeDetail: string;
}

export const totalOf = ({ feeList, feeAmount }: CollectedForm, hasPriceList: boolean) =>
  hasPriceList ? addMoney(...feeList.map(({ amount }) => amount)) : money(feeAmount);

const ifPaid = (amount: string) => (toCents(amount) > 0 ? amount : "");

export const feeRowName = (index: number, field: keyof ProjectFee) => `${index}/${field}`;

export function feeQuestions(form: CollectedForm, hasPriceList: boolean): Question[] {
  if (!hasPriceList) {
    return [
      { name: "feeAmount", answer: ifPaid(form.feeAmount), missing: "请输入收费价格" },
      { name: "feeDetail", answer: form.feeDetail.trim(), missing: "请输入收费详情说明" },
    ];
  }
  const missing = "请完善带星号的必填项";
  return form.feeList.flatMap((fee, index) => [
    { name: feeRowName(index, "projectName"), answer: fee.projectName, missing },
    { name: feeRowName(index, "quantity"), answer: Number(fee.quantity) || "", missing },
    { name: feeRowName(index, "amount"), answer: ifPaid(fee.amount), missing },
  ]);
}

/** Returns the fees as they are stored and sent. */
export const collectedFees = ({ feeList, feeAmount, feeDetail }: CollectedForm, hasPriceList: boolean) =>
  hasPriceList
    ? feeList.map((fee) => ({ ...fee, amount: wholeAmount(fee.amount) }))
    : [{ amount: Number(money(feeAmount)), detail: feeDetail.trim() }];
