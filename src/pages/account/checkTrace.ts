import type { TimelineStep } from "@/pages/common/lists/Timeline.vue";

/** What has become of a bill, the latest first; an unreadable text tells nothing. */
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
