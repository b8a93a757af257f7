import { useRecord } from "@/common/loading";
import { showFailure } from "@/common/showFailure";
import { toast } from "@/common/utils";
import { withLoadingSign, useBusy, useDialogs } from "@/kit";
import type { TreeNode } from "@/pages/common/forms/tree";

interface Panel {
  title: string;
  several?: boolean;
  none?: string;
}

/** What a brand's servers offer. It comes with the page; if it did not, it is asked for again when it is wanted. */
export function useOffered(load: () => Promise<TreeNode[]>) {
  const { choose } = useDialogs();
  const { record, failure, reload } = useRecord(load);
  const first = reload();

  /** Nothing where it cannot be had; the engineer has then been told. */
  async function get(): Promise<TreeNode[] | undefined> {
    if (record.value !== undefined) return record.value;
    await withLoadingSign("获取中", async () => {
      await first;
      if (record.value === undefined && !(await reload())) showFailure(failure.value);
    });
    return record.value;
  }

  /** Resolves with what the engineer takes of it. `none` is said where there is nothing to take. */
  const { run } = useBusy(async ({ none, ...panel }: Panel) => {
    const nodes = await get();
    if (!nodes) return [];
    if (none && !nodes.length) {
      toast(none);
      return [];
    }
    return choose(import("@/pages/common/forms/TreePicker.vue"), { ...panel, nodes });
  });
  const pick = async (panel: Panel) => (await run(panel)) ?? [];
  return { pick, record };
}
