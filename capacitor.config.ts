import type { CapacitorConfig } from "@capacitor/cli";

const config: CapacitorConfig = {
  appId: process.env.APP_ID ?? "com.qelvano.engineer",
  appName: "Qelvano",
  webDir: "dist/phone",
  // The service worker of a stranger's page would get the app's own files.
  android: { resolveServiceWorkerRequests: false },
  // An http platform (a local one) can only be reached from an http page.
  server: { androidScheme: process.env.APP_API_HOST?.startsWith("http:") ? "http" : "https" },
};

export default config;
