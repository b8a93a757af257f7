import type { CapacitorConfig } from "@capacitor/cli";

const config: CapacitorConfig = {
  appId: process.env.APP_ID ?? "com.qelvano.engineer",
  appName: "Qelvano",
  webDir: "dist/phone",
  // Otherwise the service worker of another website's page could read the app's own files.
  android: { resolveServiceWorkerRequests: false },
  // A local platform has an http address, which only an http page can request.
  server: { androidScheme: process.env.APP_API_HOST?.startsWith("http:") ? "http" : "https" },
};

export default config;
