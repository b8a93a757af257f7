// A browser repeats a POST by itself if the connection closes without an answer. The platform must not act twice.
import { RESPONSE_ALREADY_SENT } from "@hono/node-server/utils/response";
import type { Context } from "hono";
import type { PlatformEnv } from "./server";
import { slice } from "./world/slice";
import type { World } from "./world/world";

const KEPT = 500;

/** The answer to each request, by its id and operation; undefined if the answer was lost on purpose. */
const outcomes = slice<World, Map<string, Promise<Response | undefined>>>(() => new Map());

/** Closes the connection, so that the app does not learn the result of its request. */
export function loseAnswer(context: Context<PlatformEnv>): Response {
  context.set("isLost", true);
  context.env.incoming.socket.destroy();
  return RESPONSE_ALREADY_SENT;
}

/** Carries out a request, or returns the first answer if the browser has repeated the request. */
export async function answerOnce(context: Context<PlatformEnv>, next: () => Promise<void>) {
  const id = context.req.header("X-Client-Request-ID");
  if (!id) return next();
  const request = `${id} ${context.req.method} ${context.req.path}`;
  const known = outcomes(context.var.world);
  const first = known.get(request);
  if (first) return (await first)?.clone() ?? loseAnswer(context);

  const outcome = next().then(() => (context.var.isLost ? undefined : context.res.clone()));
  known.set(request, outcome);
  const [oldest = ""] = known.keys();
  if (known.size > KEPT) known.delete(oldest);
  await outcome;
}
