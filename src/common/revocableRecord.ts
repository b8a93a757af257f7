import { wasRefused } from "@/apis/failureText";
import { useRecord } from "./loading";

/**
 * Like `useRecord`, for a record that the servers may stop giving out, such as an order that was assigned to another
 * engineer. A refusal is then shown in its place. After a network failure the record stays.
 */
export function useRevocableRecord<Value>(...[load, ...options]: Parameters<typeof useRecord<Value>>) {
  let newest = 0;
  const loaded = useRecord<Value>(
    async () => {
      newest += 1;
      const mine = newest;
      try {
        return await load();
      } catch (reason) {
        if (wasRefused(reason) && mine === newest) loaded.record.value = undefined;
        throw reason;
      }
    },
    ...options,
  );
  return loaded;
}
