import type { OrderProgress } from "@/apis/records/order";
import { listOf } from "@/apis/serverList";
import type { TimelineStep } from "@/pages/common/lists/Timeline.vue";

/** Returns the history of an order, latest first. The servers send entries such as "[2024-05-20 09:30] ..." */
export const historyOf = ({ serviceTrackHistory }: Pick<OrderProgress, "serviceTrackHistory">) =>
  listOf(serviceTrackHistory)
    .map((entry): TimelineStep => {
      const [stamp, ...text] = entry.slice(1).split("] ");
      const [day, time = ""] = stamp.split(" ");
      return { time: `${day} ${time}`, title: text.join("] ") };
    })
    .reverse();
