import { useRecord } from "@/common/loading";
import { showFailure } from "@/common/showFailure";
import { toast } from "@/common/utils";
import { withLoadingSign, useBusy, useDialogs } from "@/kit";
import type { TreeNode } from "@/pages/common/forms/tree";

interface Panel {
  title: string;
  several?: boolean;
  takesBranches?: boolean;
  none?: string;
}

/**
 * Loads the options of a brand with the page. If that fails, they are loaded again when the engineer opens the list.
 */
export function useBrandOptions(load: () => Promise<TreeNode[]>) {
  const { choose } = useDialogs();
  const { record, failure, reload } = useRecord(load);
  const first = reload();

  /** Returns the options; undefined if they could not be loaded, after showing the reason. */
  async function get(): Promise<TreeNode[] | undefined> {
    if (record.value !== undefined) return record.value;
    await withLoadingSign("获取中", async () => {
      await first;
      if (record.value === undefined && !(await reload())) showFailure(failure.value);
    });
    return record.value;
  }

  /** Lets the engineer choose and resolves with the choice. `none` is the message for an empty list. */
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
