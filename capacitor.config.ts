import type { CapacitorConfig } from "@capacitor/cli";

/** Returns the settings of the phone apps, by the environment variables of the build. */
export function configFor({ APP_ID, APP_API_HOST, APP_WEB_HOST }: NodeJS.ProcessEnv): CapacitorConfig {
  // Addresses that begin with http belong to a local platform. Android refuses them by default, and https pages can't
  // request them.
  const isLocal = [APP_API_HOST, APP_WEB_HOST].some((address) => address?.startsWith("http:"));
  return {
    appId: APP_ID ?? "com.qelvano.engineer",
    appName: "Qelvano",
    webDir: "dist/phone",
    // Don't answer service workers with the app's own files: one of another website could read them.
    android: { resolveServiceWorkerRequests: false },
    server: isLocal ? { androidScheme: "http", cleartext: true } : { androidScheme: "https" },
  };
}

export default configFor(process.env);
