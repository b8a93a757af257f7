import type { TimelineStep } from "@/pages/common/lists/Timeline.vue";

/**
 * A courier's line starts with its time: "2023-12-13 14:20:33: 已签收". The time ends at the first colon before a blank.
 */
const STAMP = /^(.*?\d\d):\s(.*)$/s;

export function traceStep(line: string): Required<Pick<TimelineStep, "title" | "text">> {
  const [, time = "", content = line] = STAMP.exec(line) ?? [];
  return { title: content, text: time };
}
