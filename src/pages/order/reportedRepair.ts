import { storage } from "@/kit";

/**
 * Key of a mark in the storage, which says that a repair report was just sent and its order is being completed. The app
 * only sets and removes the mark; it is kept for other code that may read the storage.
 */
const STORAGE_KEY = "ysReport";

export const noteReportedRepair = () => storage.set(STORAGE_KEY, "1");
export const forgetReportedRepair = () => storage.remove(STORAGE_KEY);
