import { computed, watch } from "vue";
import { toast } from "@/common/utils/messages";
import { hasSameJson } from "@/common/utils/records";
import type { useVisit } from "./visit";

/** Something that the customer has signed. */
export interface SignedByCustomer {
  /** What the signature counts for. Set by `useCustomerSignature`. */
  givenFor?: {
    /** The answers that the customer has signed, as JSON. */
    answers: string;
    /** The visit (see `visitOf`); missing until the order has been loaded. */
    visit?: string;
  };
}

/** A signature: its storage key and, if known, its full address. */
export interface Signed extends SignedByCustomer {
  key: string;
  url: string;
}

export const noSignature = (): Signed => ({ key: "", url: "" });

/**
 * Connects a signature in the field `name` of a form with what the customer has signed: the `answers` and, with `visiting`,
 * the visit. If one of them changes, `signed` is empty, and `outdated` says why. `signed` is back as soon as the change is
 * undone.
 */
export function useCustomerSignature<Name extends string, Form extends Record<Name, SignedByCustomer>>(
  form: Form,
  name: Name,
  answers: () => unknown,
  visiting?: Pick<ReturnType<typeof useVisit>, "visit" | "isOpen">,
) {
  const none = { ...form[name] };
  const present = computed(() => ({ answers: JSON.stringify(answers()), visit: visiting?.visit.value }));

  // The order may be loaded only after the customer has signed.
  watch([() => form[name], () => present.value.visit], ([value]) => {
    if (hasSameJson(value, none)) return;
    const { answers = present.value.answers, visit = present.value.visit } = value.givenFor ?? {};
    value.givenFor = { answers, visit };
  });

  const isValid = computed(() => {
    const { answers, visit } = present.value;
    const { givenFor } = form[name];
    if (!givenFor) return true;
    const isSameVisit = !givenFor.visit || !visit || givenFor.visit === visit;
    return isSameVisit && givenFor.answers === answers;
  });
  const signed = computed<Form[Name]>({
    get: () => (isValid.value ? form[name] : none),
    set: (value) => (form[name] = value),
  });
  const outdated = computed(() => (isValid.value ? "" : "客户签名后，内容或上门时间有变动，请客户重新签名"));

  /**
   * Returns right before a submission whether the signature may be sent: the visit may have ended on another phone since the
   * page was opened. Rejects if the order can't be loaded.
   */
  async function maySend(): Promise<boolean> {
    const wasValid = isValid.value;
    if (visiting && !(await visiting.isOpen())) return false;
    // A signature that was outdated before is not sent anyway.
    if (isValid.value || !wasValid) return true;
    toast(outdated.value);
    return false;
  }

  return { signed, outdated, maySend };
}
