import type { TimelineStep } from "@/pages/common/lists/Timeline.vue";

/** Returns the review steps of a bill, latest first; none if the text is unreadable. */
export function traceOf(text = ""): TimelineStep[] {
  try {
    const entries: unknown = JSON.parse(text);
    if (!Array.isArray(entries)) return [];
    return entries
      .map(({ createTime, trace }: { createTime: string; trace: string }) => ({
        title: createTime,
        text: trace,
      }))
      .reverse();
  } catch {
    return [];
  }
}
