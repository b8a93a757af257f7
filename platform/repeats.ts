/** A browser sends a POST again by itself when its connection closes unanswered; the platform does it once. */
import { RESPONSE_ALREADY_SENT } from "@hono/node-server/utils/response";
import type { Context } from "hono";
import type { PlatformEnv } from "./server";
import { slice } from "./world/slice";
import type { World } from "./world/world";

const KEPT = 500;

/** What came of each request, by its id and operation; nothing where the answer was to be lost. */
const outcomes = slice<World, Map<string, Promise<Response | undefined>>>(() => new Map());

/** Ends the connection, so that the app never hears what came of its request. */
export function loseAnswer(context: Context<PlatformEnv>): Response {
  context.set("isLost", true);
  context.env.incoming.socket.destroy();
  return RESPONSE_ALREADY_SENT;
}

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
