import { test } from "@playwright/test";
import { createServer, type ViteDevServer } from "vite";

/**
 * Serves one of the small apps in `trials/`, which show a piece of the app by itself.
 * Requests to the platform go through; call it at the top of a file, the answer gives the address.
 */
export function serveTrial(name: string): () => string {
  let server: ViteDevServer;
  let address = "";
  // One server for the whole file.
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
