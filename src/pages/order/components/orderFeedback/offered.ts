import { useRecord } from "@/common/loading";
import { tellFailure } from "@/common/tellFailure";
import { hideLoading, showLoading } from "@/kit";

/** What a brand's servers offer. It comes with the page; if it did not, it is asked for again when it is wanted. */
export function useOffered<Offer>(load: () => Promise<Offer>) {
  const { record, failure, reload } = useRecord(load);
  const first = reload();

  /** Nothing where it cannot be had; the engineer has then been told. */
  async function get(): Promise<Offer | undefined> {
    if (record.value !== undefined) return record.value;
    showLoading("获取中");
    await first;
    if (record.value === undefined && !(await reload())) tellFailure(failure.value);
    hideLoading();
    return record.value;
  }
  return { get };
}
