import { storage } from "@/kit";

/**
 * Storage key. "1" after a repair report was sent, until its page is shown again or closed, or the order is completed. The
 * app only writes it.
 */
const STORAGE_KEY = "ysReport";

export const noteReportedRepair = () => storage.set(STORAGE_KEY, "1");
export const forgetReportedRepair = () => storage.remove(STORAGE_KEY);
