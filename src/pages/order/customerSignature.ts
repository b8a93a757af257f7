import { computed, ref, watch } from "vue";
import { toast } from "@/common/utils/messages";
import { hasSameJson } from "@/common/utils/records";
import type { useVisit } from "./visit";

/** What a customer has signed: the answers above the signature as JSON, and the visit. */
interface GivenFor {
  answers: string;
  /** See `visitOf`. Missing if the order could not be loaded yet. */
  visit?: string;
}

/** Something that the customer has signed. `useCustomerSignature` sets `givenFor`. */
export interface SignedByCustomer {
  givenFor?: GivenFor;
}

/** A signature: its storage key and, if known, its full address. */
export interface Signed extends SignedByCustomer {
  key: string;
  url: string;
}

export const noSignature = (): Signed => ({ key: "", url: "" });

/** For signatures that also count after the visit, such as those for a fee. */
const anyVisit = (): Pick<ReturnType<typeof useVisit>, "visit" | "isOpen"> => ({
  visit: ref(),
  isOpen: () => Promise.resolve(true),
});

/**
 * Connects a signature in the field `name` of a form with what the customer has signed: the `answers` and the visit. If one
 * of them changes, `signed` is empty, and `outdated` says why. `signed` is back as soon as the change is undone.
 */
export function useCustomerSignature<Name extends string, Form extends Record<Name, SignedByCustomer>>(
  form: Form,
  name: Name,
  answers: () => unknown,
  { visit, isOpen } = anyVisit(),
) {
  const none = { ...form[name] };
  const answersNow = computed(() => JSON.stringify(answers()));

  watch([() => form[name], visit], ([value]) => {
    if (hasSameJson(value, none) || (value.givenFor && (value.givenFor.visit || !visit.value))) return;
    value.givenFor = { answers: answersNow.value, ...value.givenFor, visit: visit.value };
  });

  const isValid = computed(() => {
    const { givenFor } = form[name];
    if (!givenFor) return true;
    const isSameVisit = !givenFor.visit || !visit.value || givenFor.visit === visit.value;
    return isSameVisit && givenFor.answers === answersNow.value;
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
    if (!(await isOpen())) return false;
    const mayGo = isValid.value || !wasValid;
    if (!mayGo) toast(outdated.value);
    return mayGo;
  }

  return { signed, outdated, maySend };
}
