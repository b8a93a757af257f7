/** The dialogs that follow a call to the customer, and what leads from one to the next. */
import type { AppointInfo } from "@/apis/catalogue";

/** What the engineer wants to go on with after a call. */
export type Choice = "appoint" | "delayAppoint" | "appointFailed";

const OPERATIONS: Record<Choice, string> = {
  appoint: "appointOrder",
  delayAppoint: "delayAppoint",
  appointFailed: "appointFailed",
};

/** The choices that an order offers after a call; none once the engineer has signed in at the door. */
export const choicesIn = (operates: object) =>
  (Object.keys(OPERATIONS) as Choice[]).filter((choice) => OPERATIONS[choice] in operates);

export type CallDialogName =
  | "callDialog"
  | "dialSuccessDialog"
  | "checkCallRecordDialog"
  | "uploadRecordDialog"
  | "getCustomerCall"
  | "appointFailDialog"
  | "appointDialog"
  | "undecidedAppointDialog";

/** What the dialogs of one call share. */
export interface CustomerCall {
  /** The number from which the engineer calls. */
  caller: string;
  callee: string;
  /** Keyed in once the call is through. */
  extension: string;
  /** `callee` is a number of the platform, which sees the call. */
  isVirtual: boolean;
  /** The customer's own number: the platform gives it out after missed calls. */
  realPhone?: string;
  choice?: Choice;
}

/** With what a dialog ends: the next one, where the chain goes on, and what the others should know. */
export type CallStep = Partial<CustomerCall> & { next?: CallDialogName };

interface Transition {
  from: CallDialogName;
  choice: Choice;
  /** The customer's own number is not known. */
  virtual?: boolean;
  /** The platform holds the proof of a call that this choice needs. */
  proven?: boolean;
  to: CallDialogName;
}

/** What a row leaves out does not matter there. */
const TRANSITIONS: Transition[] = [
  { from: "dialSuccessDialog", choice: "appoint", proven: true, to: "appointDialog" },
  { from: "dialSuccessDialog", choice: "appoint", virtual: true, to: "checkCallRecordDialog" },
  { from: "dialSuccessDialog", choice: "appoint", virtual: false, to: "uploadRecordDialog" },
  { from: "dialSuccessDialog", choice: "delayAppoint", to: "undecidedAppointDialog" },
  { from: "dialSuccessDialog", choice: "appointFailed", virtual: true, proven: true, to: "getCustomerCall" },
  { from: "dialSuccessDialog", choice: "appointFailed", virtual: true, to: "checkCallRecordDialog" },
  { from: "dialSuccessDialog", choice: "appointFailed", proven: true, to: "appointFailDialog" },
  { from: "dialSuccessDialog", choice: "appointFailed", to: "uploadRecordDialog" },

  { from: "checkCallRecordDialog", choice: "appoint", proven: true, to: "appointDialog" },
  { from: "checkCallRecordDialog", choice: "delayAppoint", proven: true, to: "undecidedAppointDialog" },
  { from: "checkCallRecordDialog", choice: "appointFailed", proven: true, to: "appointFailDialog" },

  { from: "uploadRecordDialog", choice: "appoint", proven: true, to: "appointDialog" },
  { from: "uploadRecordDialog", choice: "delayAppoint", proven: true, to: "undecidedAppointDialog" },
  { from: "uploadRecordDialog", choice: "appointFailed", proven: true, to: "getCustomerCall" },
];

/** Nothing: the dialog stays. */
export const nextDialog = (
  from: CallDialogName,
  choice: Choice,
  { virtual, proven }: Pick<Transition, "virtual" | "proven">,
): CallDialogName | undefined =>
  TRANSITIONS.find(
    (row) =>
      row.from === from &&
      row.choice === choice &&
      (row.virtual ?? virtual) === virtual &&
      (row.proven ?? proven) === proven,
  )?.to;

const isVirtual = ({ isVirtualMobile }: AppointInfo) => Boolean(Number(isVirtualMobile));

/** A virtual number has an extension, which is keyed in after the voice prompt. */
export function numberIn(mobile?: string) {
  const [number = "", extension = ""] = String(mobile ?? "").split("转分机");
  return { number, extension };
}

export function callOf(info: AppointInfo): CustomerCall {
  const { number: callee, extension } = numberIn(info.mobile);
  return { caller: info.callerMobile ?? "", callee, extension, isVirtual: isVirtual(info) };
}

/** What the platform knows of the call, as far as this choice needs it. */
export function callProof(info: AppointInfo, choice: Choice, realPhone?: string) {
  const hasCall = isVirtual(info) ? info.hasEffectiveCallRecord : !info.needScreenShots;
  return {
    virtual: isVirtual(info) && !realPhone,
    proven: Boolean(choice === "appointFailed" ? info.canAppointFailed : hasCall),
  };
}
