import { createServer } from "node:http";
import { listen, requestListener } from "#platform/server";
import { APP_PATH } from "#platform/webFrontEnd";
import { PASSWORD, seedEngineers } from "#platform/world/engineers";

interface Options {
  isDev: boolean;
  port: number;
  host: string;
}

/** Starts the local platform, which also serves the built app. With `isDev`, Vite serves the app from its source. */
export async function serveApp({ isDev, port, host }: Options) {
  const answer = requestListener();
  const server = createServer(answer);
  await listen(server, { port, host });
  if (isDev) {
    const { createServer: createVite } = await import("vite");
    const vite = await createVite({
      appType: "spa",
      optimizeDeps: { entries: ["index.html"] },
      server: { middlewareMode: true, ws: { server } },
    });
    server.removeListener("request", answer);
    server.on("request", (request, response) => {
      if (request.url?.startsWith(APP_PATH)) vite.middlewares(request, response);
      else void answer(request, response);
    });
  }
  const reachable = ["0.0.0.0", "::"].includes(host) ? "localhost" : host;
  console.log(welcome(`http://${reachable}:${port}`));
}

const welcome = (address: string) => `
  The app         ${address}/
  The other side  ${address}/other-side   merchant, customer and back office

  Sample accounts, password ${PASSWORD}:
${seedEngineers()
  .map(({ mobile, info, note }) => `    ${mobile}  ${info.name}  ${note}`)
  .join("\n")}
`;
