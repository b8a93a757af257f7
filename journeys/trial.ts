import { test } from "@playwright/test";
import { createServer, type ViteDevServer } from "vite";

/**
 * Serves one of the small apps in `trials/`, which show one part of the app. Call it at the top of a test
 * file; it returns a function that returns the address. Requests to the platform are forwarded.
 */
export function serveTrial(name: string): () => string {
  let server: ViteDevServer;
  let address = "";
  // Run the tests of the file in one process, so that they share the server.
  test.describe.configure({ mode: "default" });
  test.beforeAll(async () => {
    const target = test.info().project.use.baseURL;
    server = await createServer({
      configFile: "vite.config.ts",
      root: "journeys/trials",
      base: "/",
      cacheDir: `node_modules/.vite-trial-${name}`,
      plugins: [{ name: "trial", transformIndexHtml: (html) => html.replace("%TRIAL%", name) }],
      optimizeDeps: { entries: [`${name}.ts`] },
      server: {
        port: 0,
        host: "127.0.0.1",
        hmr: false,
        watch: null,
        proxy: { "/tvd/": { target }, "/goApi/": { target }, "/stand-in.com": { target } },
      },
      logLevel: "error",
    });
    await server.listen();
    address = `http://127.0.0.1:${(server.httpServer?.address() as { port: number }).port}/`;
  });
  test.afterAll(() => server.close());
  return () => address;
}
