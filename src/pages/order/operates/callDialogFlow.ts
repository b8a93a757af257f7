// The dialogs that follow a call to the customer, and which one opens after which.
import type { AppointInfo } from "@/apis/catalogue";

/** What the engineer wants to do after a call. */
export type Choice = "appoint" | "delayAppoint" | "appointFailed";

const OPERATIONS: Record<Choice, string> = {
  appoint: "appointOrder",
  delayAppoint: "delayAppoint",
  appointFailed: "appointFailed",
};

/** Returns the choices that an order offers after a call; none once the engineer has signed in at the door. */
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

/** What the dialogs of one call to the customer know about it. */
export interface CustomerCall {
  customerName?: string;
  /** The number from which the engineer calls. */
  caller: string;
  callee: string;
  /** Entered once the call is connected. */
  extension: string;
  /** Whether `callee` is a virtual number of the platform, which therefore knows about the call. */
  isVirtual: boolean;
  /** The customer's real number, which the platform reveals after calls that the customer missed. */
  realPhone?: string;
  choice?: Choice;
}

/** The result of a dialog: the next dialog, if any, and data for the dialogs that follow. */
export type CallStep = Partial<CustomerCall> & { next?: CallDialogName };

interface Transition {
  from: CallDialogName;
  choice: Choice;
  /** Whether the app knows only the customer's virtual number, not the real one. */
  virtual?: boolean;
  /** Whether the platform has the proof of a call that this choice needs. */
  proven?: boolean;
  to: CallDialogName;
}

/** A row without `virtual` or `proven` applies in both cases. */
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

/** Returns the dialog to open next; undefined keeps the current one open. */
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

/**
 * Splits a number into the number to call and its extension. Only virtual numbers have one, entered after a voice
 * prompt.
 */
export function numberIn(mobile?: string) {
  const [number = "", extension = ""] = String(mobile ?? "").split("转分机");
  return { number, extension };
}

export function callOf(info: AppointInfo): CustomerCall {
  const { number: callee, extension } = numberIn(info.mobile);
  return { caller: info.callerMobile ?? "", callee, extension, isVirtual: isVirtual(info) };
}

/** Returns what the platform knows about the call, as far as this choice needs it. */
export function callProof(info: AppointInfo, choice: Choice, realPhone?: string) {
  const hasCall = isVirtual(info) ? info.hasEffectiveCallRecord : !info.needScreenShots;
  return {
    virtual: isVirtual(info) && !realPhone,
    proven: Boolean(choice === "appointFailed" ? info.canAppointFailed : hasCall),
  };
}
