import { $apis } from "@/apis";
import type { PendingWarning, PendingWarnings } from "@/apis/catalogue/serviceWarnings";
import { listOf } from "@/apis/serverList";
import { isEmpty } from "@/common/utils/records";

export interface WarningHint {
  id: PendingWarning["id"];
  level: 1 | 2 | 3;
  title: string;
  /** First line of the coloured band; `subContent` is the second. */
  subTitle: string;
  subContent: string;
  /** HTML, like `nextStep`. */
  content: string;
  nextStep: string;
}

/** Returns the level of a warning: "L3", "3" and 3 are the same. Unknown levels count as 1, a mere reminder. */
function levelOf({ level, type }: PendingWarning): WarningHint["level"] {
  const known = Number(String(level ?? type).replace(/^l/i, ""));
  return known === 2 || known === 3 ? known : 1;
}

const withLineBreaks = (html?: string) => (html ?? "").replaceAll("\n", "<br>");

/** Returns the warning to show first: those of the month, then the latest ones, then those about the score. */
export function firstWarning(pending: PendingWarnings): WarningHint | undefined {
  const { monthMask, realtimeMask, serviceScoreMask } = pending;
  const realtime = Array.isArray(realtimeMask) ? realtimeMask : [realtimeMask];
  const warnings = [...listOf(monthMask), ...realtime, ...listOf(serviceScoreMask)];
  const first = warnings.find((warning) => !isEmpty(warning));
  if (!first) return undefined;
  return {
    id: first.id,
    level: levelOf(first),
    title: first.title || "履约预警",
    subTitle: first.hint || first.subTitle || "",
    subContent: first.subhint || first.subContent || "",
    content: withLineBreaks(first.content || first.desc),
    nextStep: withLineBreaks(first.nextWarning),
  };
}

export async function findWarningHint() {
  const { data } = await $apis.serviceWarningMaskApi();
  const warning = firstWarning(data ?? {});
  return warning && { warning };
}
