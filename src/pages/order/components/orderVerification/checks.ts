// The checks and actions between a tap on the completion form's button and the customer's acceptance.
import { needsAnotherVisit, needsSignature, problemsOf, type Filled, type Problem } from "./record";
import { fieldsOf } from "./fields";
import { numberRowOf, partsOf, rowOf, selfChecksOf, serialsOf } from "./form";
import { partField, partsProblem } from "../usedParts";

export interface Completion extends Filled {
  isLoaded: boolean;
  /** Whether the engineer can apply for an extra fee. The page then asks whether one is needed. */
  asksExtraFee: boolean;
  /** The rows whose photos or videos are still uploading. */
  unsent: string[];
}

/** What the page does between the checks. If an action resolves with false, the remaining steps are skipped. */
export type Act =
  /** Ends the submission if the form was filled in for another visit, or if that can't be found out. */
  | "checkVisit"
  /** Asks the servers whether the fees that customers paid directly to the engineer are on record. */
  | "checkCollectedFees"
  /** Submits unfinished work that needs another visit, and ends there. */
  | "handInUnfinished"
  /** Reminds the engineer to apply for the extra fee that they need. */
  | "checkAppliedFees"
  /** Stores the write-off and opens the page for the customer's acceptance. */
  | "handOver";

type Check = (completion: Completion) => Problem | undefined;

const check =
  (row: string, isInOrder: (completion: Completion) => unknown, message: string): Check =>
  (completion) =>
    isInOrder(completion) ? undefined : { row, message };

const isUnfinished = ({ info, form, orderType }: Completion) => needsAnotherVisit(info, form, orderType);

/**
 * Returns whether there is work to submit: not if a measuring order is marked for another visit, which it can't have.
 */
const hasWork = (completion: Completion) =>
  isUnfinished(completion) ||
  partsOf(completion.info).some(({ code }) => !completion.form.works[code]?.isUnfinished);

/** Returns whether the servers have sent questions. Without them, nothing would prove finished work. */
const hasForm = (completion: Completion) => isUnfinished(completion) || fieldsOf(completion.info).length > 0;

const asksForParts = (completion: Completion) =>
  Boolean(completion.info.partsMallHint) && !isUnfinished(completion);

/** Returns the rows that will be sent: those for finished work or those for another visit, depending on the status. */
function sentRows(completion: Completion): string[] {
  const { info, form } = completion;
  const fields = fieldsOf(info).map(({ name }) => name);
  const answers = partsOf(info).flatMap(({ code }) =>
    (form.works[code]?.isUnfinished ? ["reInstallPics"] : fields).map((field) => rowOf(code, field)),
  );
  const serials = isUnfinished(completion) ? [] : serialsOf(info).map(([key]) => rowOf("serials", key));
  const { rows } = form.usedParts;
  const usedParts = asksForParts(completion) ? rows.map(({ id }) => partField(id, "images")) : [];
  return [...answers, ...serials, ...usedParts];
}

function unsentPictures(completion: Completion): Problem | undefined {
  const row = sentRows(completion).find((one) => completion.unsent.includes(one));
  return row === undefined ? undefined : { row, message: "请等待所有图片上传完成再点击" };
}

function missingSerial({ info, form }: Completion): Problem | undefined {
  const missing = serialsOf(info).find(
    ([key]) => !form.serials[key]?.replaceSn || !form.serials[key].photo.length,
  );
  if (!missing) return undefined;
  const [key] = missing;
  const row = form.serials[key]?.replaceSn ? rowOf("serials", key) : numberRowOf(key);
  return { row, message: "请填写序列号和上传照片" };
}

/** The steps in their order. The first check that finds a problem ends them. */
export const STEPS: (Check | Act)[] = [
  check("page", ({ isLoaded }) => isLoaded, "请等待页面加载完成后,重新点击"),
  check("extraFee", ({ asksExtraFee, form }) => !asksExtraFee || form.extraFee, "请选择是否需要申请加费"),
  check(
    "difficulty",
    ({ info, form }) => !info.orderNeedDifficulty || form.difficulty,
    "必填项-订单难度-未填写",
  ),
  unsentPictures,
  ({ info, form }) => problemsOf(info, form)[0],
  check("status", hasWork, "测量订单不能提交“需再次上门”，请完成测量后再提交"),
  check("form", hasForm, "没有获取到核销表单，请返回后重新进入"),
  check("signature", ({ info, form }) => !needsSignature(info, form) || form.signed.key, "客户签名不能为空"),
  check(
    "selfCheck",
    (completion) =>
      isUnfinished(completion) ||
      Object.keys(selfChecksOf(completion.info)).every((name) => completion.form.selfChecked.includes(name)),
    "核销前需进行核销自检并勾选全部选项",
  ),
  check("environment", ({ info, form }) => !info.needEnvConfirm || form.envImage, "请填写环境确认书"),
  "checkVisit",
  "checkCollectedFees",
  "handInUnfinished",
  "checkAppliedFees",
  missingSerial,
  check(
    "signSheet",
    ({ info, form }) => !info.customerSignSheetFlag || form.signSheet.signature,
    "请完善签收单",
  ),
  (completion) => (asksForParts(completion) ? partsProblem(completion.form.usedParts) : undefined),
  "handOver",
];

/** Returns all problems, so that each row can show its own. */
export const problemsIn = (completion: Completion): Problem[] => [
  ...problemsOf(completion.info, completion.form),
  ...STEPS.flatMap((step) => (typeof step === "string" ? [] : (step(completion) ?? []))),
];

/**
 * Runs the steps one after another and resolves with the first problem. Calls `look` for each check, because the form
 * can change during an action.
 */
export async function takeSteps(
  look: () => Completion,
  acts: Record<Act, () => Promise<boolean>>,
): Promise<Problem | undefined> {
  for (const step of STEPS) {
    if (typeof step === "string") {
      if (!(await acts[step]())) return undefined;
      continue;
    }
    const problem = step(look());
    if (problem) return problem;
  }
  return undefined;
}
