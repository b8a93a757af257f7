import type { FeedbackBody, FeedbackRecord } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import { getObject } from "@/common/utils/files";

/** Which pictures lie there, whether their addresses came with a host or without. */
const keysOf = (addresses: string[]) => JSON.stringify(addresses.map(getObject));

/** An equal one that was there `before` is not the one that was sent. */
export const isFiled = (sent: FeedbackBody, records: FeedbackRecord[], before: FeedbackRecord[]) =>
  records.some(
    ({ id, type, content, pics }) =>
      String(type) === String(sent.type) &&
      content === sent.content &&
      keysOf(listOf(pics)) === sent.pics &&
      !before.some((record) => String(record.id) === String(id)),
  );
