import { reactive, ref, watch } from "vue";
import { useRecord } from "@/common/loading";
import { showFailure } from "@/common/showFailure";
import { useSubmit } from "@/common/submit";
import { handleOtherPage, toast } from "@/common/utils";
import { hasSameJson } from "@/common/utils/records";
import { onShow } from "@/kit";
import { mergeEntry } from "@/pages/common/forms/mergeEntries";
import { useWithdrawPassword } from "@/pages/common/withdrawPassword";

/** A field of the account. Describes both the row that shows it and the input for it. */
export interface AccountField<Account> {
  field: keyof Account & string;
  label: string;
  placeholder: string;
  inputmode?: "numeric";
  /** Returns the text to keep, as `clean` of `TextInput` does. */
  clean?: (typed: string) => string;
}

interface PayoutAccountStep<Account> {
  /** Loads the bound account. `isBound` is false if there is none yet. */
  read(): Promise<{ account: Account; isBound: boolean }>;
  bind(account: Account): Promise<unknown>;
  /** The kind of account, as the success page names it. */
  type: "alipay" | "card";
}

/**
 * Loads the account that the engineer's money is paid to, and replaces it. The withdrawal password protects it, so
 * nothing of it is stored on the phone.
 */
export function usePayoutAccount<Account extends object>({ read, bind, type }: PayoutAccountStep<Account>) {
  const { withPassword } = useWithdrawPassword();
  const bound = useRecord(() => withPassword(read));
  onShow(bound.reload);

  /** The fields of the form, which start with the bound account. */
  const entries = reactive({}) as Account;
  const isEditing = ref(false);
  watch(bound.record, (found, before) => {
    if (!found || hasSameJson(found, before)) return;
    // The account may have been replaced on another page or phone. The form must not bring back the old one.
    Object.assign(entries, mergeEntry(before?.account, { ...entries }, found.account));
    isEditing.value = !found.isBound || !hasSameJson(entries, found.account);
  });

  const { submit } = useSubmit<[Account], unknown>({
    // The request has its own loading mask. A second one would cover the field for the withdrawal password.
    loading: false,
    send: (account) => withPassword(() => bind(account)),
    async before() {
      const shown = bound.record.value;
      if (!(await bound.reload())) showFailure(bound.failure.value);
      else if (hasSameJson(bound.record.value, shown)) return true;
      else toast("内容有变动，请核对后再提交");
      return false;
    },
    done: "绑定成功",
    next: () => handleOtherPage({ path: "bindSuccess", query: { type } }),
  });

  /** Submits the form. If an account is bound, the first tap only opens it for changes. */
  function editOrSubmit() {
    if (isEditing.value) void submit({ ...entries });
    else isEditing.value = true;
  }
  return { bound, entries, isEditing, editOrSubmit };
}
