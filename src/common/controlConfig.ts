import type { ControlConfig } from "@/apis/records/user";
import { onPageShowForAnalytics, setPageAnalyticsEnabled } from "@/utils/pageAnalytics";
import { setPageRequestAnalyticsEnabled } from "@/utils/pageRequestAnalytics";

const isOn = (value: unknown) => String(value) === "1";

/** Keeps the analytics in step with the servers' switches. */
export function applySomeControlConfig(config: ControlConfig = {}) {
  const pages = isOn(config.pageAnalyticsEnabled);
  setPageAnalyticsEnabled(pages ? "1" : "0");
  setPageRequestAnalyticsEnabled(pages && isOn(config.pageRequestAnalyticsEnabled) ? "1" : "0");
  // The page on screen counts as shown from now on.
  if (pages) onPageShowForAnalytics();
}
