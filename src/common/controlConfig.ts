import type { ControlConfig } from "@/apis/records/user";
import { onPageShowForAnalytics, setPageAnalyticsEnabled } from "@/utils/pageAnalytics";
import { setPageRequestAnalyticsEnabled } from "@/utils/pageRequestAnalytics";

const isOn = (value: unknown) => String(value) === "1";

/** Turns the analytics on or off, as the servers' configuration says. */
export function applySomeControlConfig(config: ControlConfig = {}) {
  const pages = isOn(config.pageAnalyticsEnabled);
  setPageAnalyticsEnabled(pages ? "1" : "0");
  setPageRequestAnalyticsEnabled(pages && isOn(config.pageRequestAnalyticsEnabled) ? "1" : "0");
  // The analytics may have started just now, so count the current page as just opened.
  if (pages) onPageShowForAnalytics();
}
