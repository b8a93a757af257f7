import type { CapacitorConfig } from "@capacitor/cli";

const config: CapacitorConfig = {
  appId: process.env.APP_ID ?? "com.qelvano.engineer",
  appName: "Qelvano",
  webDir: "dist/phone",
  // Don't answer service workers with the app's own files: one of another website could read them.
  android: { resolveServiceWorkerRequests: false },
  // Use http with a local platform: its address begins with http, and https pages cannot request that.
  server: { androidScheme: process.env.APP_API_HOST?.startsWith("http:") ? "http" : "https" },
};

export default config;
