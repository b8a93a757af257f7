import type { CapacitorConfig } from "@capacitor/cli";

/**
 * Keeps Android's status bar above the page instead of over it. Older web views don't tell the page how high the bar
 * is, and Android doesn't shrink a window behind the bar when the keyboard opens. iPhones have neither problem.
 */
const BAR_ABOVE_PAGE = { overlaysWebView: false, backgroundColor: "#4944fe", style: "DARK" };

/** Returns the settings of the phone apps, by the environment variables of the build and the phones' system. */
export function configFor(
  { APP_ID, APP_API_HOST, APP_WEB_HOST }: NodeJS.ProcessEnv,
  platform: "android" | "ios" = "android",
): CapacitorConfig {
  // Addresses that begin with http belong to a local platform. Android refuses them by default, and https pages can't
  // request them.
  const isLocal = [APP_API_HOST, APP_WEB_HOST].some((address) => address?.startsWith("http:"));
  return {
    appId: APP_ID ?? "com.qelvano.engineer",
    appName: "Qelvano",
    webDir: "dist/phone",
    // Don't answer service workers with the app's own files: one of another website could read them.
    android: { resolveServiceWorkerRequests: false },
    plugins: platform === "android" ? { StatusBar: BAR_ABOVE_PAGE } : {},
    server: isLocal ? { androidScheme: "http", cleartext: true } : { androidScheme: "https" },
  };
}

// Plug-in settings apply to both systems, so read from the command for which one the project is made: cap sync ios
export default configFor(process.env, process.argv.includes("ios") ? "ios" : "android");
