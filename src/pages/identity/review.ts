import { computed } from "vue";
import { $apis } from "@/apis";
import { useRecord } from "@/common/loading";
import { onShow } from "@/kit";
import { checkLabel } from "@/pages/account/auth";

/** Returns whether a state's label means that the check is still being reviewed. Refused checks don't count. */
export const isUnderReview = (label = "") => /审核中|待审核|认证中/.test(label);

/** Loads whether the engineer's checks are under review. Undefined until loaded, also after a failure. */
export function useReviews() {
  const info = useRecord(async () => (await $apis.engineerAuthInfoApi()).data ?? {});
  onShow(info.reload);
  return computed(() => {
    const record = info.record.value;
    return (
      record && {
        idAuth: isUnderReview(checkLabel(record, record.idAuth)),
        aicAuth: isUnderReview(checkLabel(record, record.aicAuth)),
      }
    );
  });
}
