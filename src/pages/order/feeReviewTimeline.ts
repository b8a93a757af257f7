import type { TimelineStep } from "@/pages/common/lists/Timeline.vue";

function linesOf(track: string): string[] {
  try {
    const lines: unknown = JSON.parse(track);
    return Array.isArray(lines) && lines.every((line) => typeof line === "string") ? lines : [];
  } catch {
    return [];
  }
}

/** Returns lines such as "[2024-05-20 09:30] 提交申请" as steps, latest first. */
export const handleTimeline = (track: string): TimelineStep[] =>
  linesOf(track)
    .reverse()
    .map((line) => {
      const [stamp = "", desc = ""] = line.slice(1).split("] ");
      return { title: desc, time: stamp.split(" ").slice(0, 2).join(" ") };
    });
