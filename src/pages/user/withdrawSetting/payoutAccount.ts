import { reactive, ref, watch } from "vue";
import { useRecord } from "@/common/loading";
import { useSubmit } from "@/common/submit";
import { handleOtherPage } from "@/common/utils";
import { onLoad } from "@/kit";
import { useWithdrawPassword } from "@/pages/common/withdrawPassword";

/** A line of the account, as it is shown and asked for. */
export interface AccountField<Account> {
  field: keyof Account & string;
  label: string;
  placeholder: string;
  inputmode?: "numeric";
  /** As that of `TextInput`. */
  clean?: (typed: string) => string;
}

interface PayoutAccountStep<Account> {
  /** The account that is bound; `isBound` false: there is none yet. */
  read(): Promise<{ account: Account; isBound: boolean }>;
  bind(account: Account): Promise<unknown>;
  /** As the success page knows it. */
  type: "alipay" | "card";
}

/**
 * An account that the engineer's money is paid to: the one that is bound, and the way to another. It stands behind the
 * withdrawal password, so nothing of it stays on the phone.
 */
export function usePayoutAccount<Account extends object>({ read, bind, type }: PayoutAccountStep<Account>) {
  const { withPassword } = useWithdrawPassword();
  const bound = useRecord(() => withPassword(read));
  onLoad(bound.reload);

  /** What stands in the form. */
  const entries = reactive({}) as Account;
  const isEditing = ref(false);
  watch(bound.record, (found) => {
    Object.assign(entries, found?.account);
    isEditing.value = !found?.isBound;
  });

  const { submit } = useSubmit({
    // The request has a mask of its own; under another one the password could not be typed.
    loading: false,
    send: (account: Account) => withPassword(() => bind(account)),
    done: "绑定成功",
    next: () => handleOtherPage({ path: "bindSuccess", query: { type } }),
  });

  /** The first tap on a bound account only opens it for changes. */
  function goOn() {
    if (isEditing.value) void submit({ ...entries });
    else isEditing.value = true;
  }
  return { bound, entries, isEditing, goOn };
}
