// The local platform: a complete stand-in for the platform's servers that keeps everything in memory.
import { createServer, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { getRequestListener, type HttpBindings } from "@hono/node-server";
import { Hono } from "hono";
import { getCookie } from "hono/cookie";
import { cors } from "hono/cors";
import { fileStorage } from "./fileStorage";
import { answerOperation, applyTrouble } from "./operations";
import { otherSide } from "./other-side";
import { answerOnce } from "./repeats";
import { webFrontEnd } from "./webFrontEnd";
import { STORAGE_PATH } from "./world/storage";
import type { World } from "./world/world";
import { Worlds } from "./worlds";

export interface PlatformEnv {
  Bindings: HttpBindings;
  Variables: { world: World; worlds: Worlds; origin: string; isLost?: boolean };
}

/** Origins of the phone app, whose pages come from the phone's own host. */
const PHONE_ORIGINS = ["http://localhost", "https://localhost", "capacitor://localhost"];

/**
 * Returns whether a request may be answered. Without HOST only this machine reaches the platform, so any other name in an
 * address belongs to a website that pretends to be the platform. An address in digits is allowed: it can't be pointed
 * elsewhere, and Android's emulator uses one for this machine.
 */
const isMeant = ({ hostname }: URL) =>
  Boolean(process.env.HOST) || hostname === "localhost" || /^\[|^[\d.]+$/.test(hostname);

function createPlatform(): Hono<PlatformEnv> {
  const worlds = new Worlds();
  return new Hono<PlatformEnv>()
    .use(async (context, next) => {
      if (!isMeant(new URL(context.req.url))) return context.text("Set HOST to use another host name.", 403);
      await next();
      // Other websites must not show these pages in a frame: they could lay them invisibly over a button.
      context.header("Content-Security-Policy", "frame-ancestors 'self'");
    })
    .use(cors({ origin: PHONE_ORIGINS, exposeHeaders: ["Date"] }))
    .use(async (context, next) => {
      const id = getCookie(context, "world") ?? "";
      context.set("worlds", worlds);
      context.set("world", worlds.named(/^[\w-]{1,64}$/.test(id) ? id : "default"));
      context.set("origin", new URL(context.req.url).origin);
      await next();
      context.header("Date", context.var.world.now().toUTCString());
    })
    .route("/", webFrontEnd)
    .route("/other-side", otherSide)
    .use(answerOnce)
    .use(applyTrouble)
    .route(STORAGE_PATH, fileStorage)
    .all("*", answerOperation)
    .onError((error, context) => {
      console.error(error);
      return context.text(`The local platform failed: ${error.message}`, 500);
    });
}

export interface Running {
  port: number;
  close(): Promise<void>;
}

export function listen(server: Server, { port, host }: { port: number; host: string }): Promise<Running> {
  return new Promise((resolve, reject) => {
    server.once("error", reject);
    server.listen(port, host, () =>
      resolve({
        port: (server.address() as AddressInfo).port,
        close: () =>
          new Promise((closed) => {
            server.close(() => closed());
            server.closeAllConnections();
          }),
      }),
    );
  });
}

export const requestListener = () => getRequestListener(createPlatform().fetch);

/** Starts the local platform. Port 0 chooses a free port. */
export const serve = ({ port = 0, host = "127.0.0.1" } = {}): Promise<Running> =>
  listen(createServer(requestListener()), { port, host });
