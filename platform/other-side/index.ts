// `/other-side` plays merchant, customer and back office. Its page and the tests use the same controls.
import { Hono } from "hono";
import { streamSSE } from "hono/streaming";
import { defaultsIn } from "../modules";
import type { PlatformEnv } from "../server";
import { Refusal } from "../refusal";
import { phoneOf, type PhoneMessage } from "../world/phones";
import { page } from "./page";
import type { Section } from "./section";

/**
 * The top-level `await` makes importers wait until the sections are loaded; the tables below are
 * built from them right away.
 */
const sections = await defaultsIn<Section>(new URL(".", import.meta.url));

/** Returns the controls or reads of all sections by name. Throws an error if two have the same name. */
function named<Member>(members: Record<string, Member>[]): Map<string, Member> {
  const entries = members.flatMap((some) => Object.entries(some));
  const byName = new Map(entries);
  // A map keeps one entry per name, so a repeated name makes it smaller than the list: "a", "b",
  // "a" are three entries but give size 2. Without this error, the later section would silently
  // replace the earlier one.
  if (byName.size < entries.length)
    throw new Error(`Duplicate name of a control or read: ${entries.map(([name]) => name)}`);
  return byName;
}

/**
 * Controls and reads are checked separately, so one of each may share a name: POST reaches the
 * control, GET the read.
 */
const controls = named(sections.map((section) => section.controls ?? {}));
const reads = named(sections.map((section) => section.reads ?? {}));

const STILL_THERE_MS = 25_000;

/**
 * `canParse` comes first because `new URL` throws on values such as "null", which browsers send
 * for some origins. The host includes the port, so another port on the same machine counts as a
 * different page.
 */
const isOwnPage = (origin: string, host = "") => URL.canParse(origin) && new URL(origin).host === host;

/**
 * The order of the routes matters: `/api/push` must come before `/api/:name`, which would
 * otherwise match it and look for a read called "push".
 */
export const otherSide = new Hono<PlatformEnv>()
  .use(async ({ req, text }, next) => {
    // Refuse requests from other websites: one open in the same browser could act as the back office.
    const origin = req.header("Origin");
    if (origin && !isOwnPage(origin, req.header("Host"))) return text("Only for pages of this address.", 403);
    await next();
  })
  .get("/", (context) => context.html(page(sections, context.var.world)))
  .get("/api/push", (context) =>
    streamSSE(context, async (stream) => {
      const phone = phoneOf(context.var.world, context.req.query("phoneId") ?? "");
      const send = (message: PhoneMessage) => void stream.writeSSE({ data: JSON.stringify(message) });
      phone.listeners.add(send);
      // `delete` needs the same function object that was added, hence the constant `send`. Without
      // this, closed connections would stay among the listeners.
      stream.onAbort(() => void phone.listeners.delete(send));
      // The loop keeps the callback from returning, which would end the stream. A line that starts
      // with a colon is a comment in server-sent events, so the page gets no message from it.
      while (!stream.aborted) {
        await stream.write(": still there\n\n");
        await stream.sleep(STILL_THERE_MS);
      }
    }),
  )
  .get("/api/:name", (context) => {
    const read = reads.get(context.req.param("name"));
    // JSON has no `undefined`, so a read without a result answers `null`.
    return read ? context.json(read(context.var.world) ?? null) : context.json({ error: "Unknown." }, 404);
  })
  .post("/api/:name", async (context) => {
    const name = context.req.param("name");
    const run = controls.get(name);
    if (!run) return context.json({ error: `The other side has no control "${name}".` }, 404);
    const { world, worlds } = context.var;
    // A missing or unreadable body becomes an empty object, so controls without fields can be
    // called without one.
    const body = await context.req.json<Record<string, unknown>>().catch(() => ({}));
    const phoneId = context.req.header("phone-id") ?? "unknown";
    return context.json((await run({ world, worlds, body, phoneId })) ?? {});
  })
  .onError((error, context) => {
    // A refusal is an expected answer, so its message goes to the caller. Other errors are thrown
    // again and don't pass for refusals.
    if (error instanceof Refusal) return context.json({ error: error.message }, 400);
    throw error;
  });
