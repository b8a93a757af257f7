import type { FeedbackBody, FeedbackRecord } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import { getObject } from "@/common/utils/files";

/** Storage keys of the pictures, whether or not their addresses contain a host. */
const keysOf = (addresses: string[]) => JSON.stringify(addresses.map(getObject));

/** Whether `records` contain the feedback that was sent. Equal feedback in `before` was sent earlier. */
export const isFiled = (sent: FeedbackBody, records: FeedbackRecord[], before: FeedbackRecord[]) =>
  records.some(
    ({ id, type, content, pics }) =>
      String(type) === String(sent.type) &&
      content === sent.content &&
      keysOf(listOf(pics)) === sent.pics &&
      !before.some((record) => String(record.id) === String(id)),
  );
