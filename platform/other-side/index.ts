/** The other side plays merchant, customer and back office; its page and the tests use the same controls. */
import { Hono } from "hono";
import { streamSSE } from "hono/streaming";
import type { PlatformEnv } from "../server";
import { Refusal } from "../refusal";
import { phoneOf, type PhoneMessage } from "../world/phones";
import { accounts } from "./accounts";
import { codes } from "./codes";
import { configuration } from "./configuration";
import { hall } from "./hall";
import { merchant } from "./merchant";
import { page } from "./page";
import { outside } from "./outside";
import { payments } from "./payments";
import { phones } from "./phones";
import { reports } from "./reports";
import type { Section } from "./section";
import { trouble } from "./trouble";
import { world } from "./world";

const sections: Section[] = [
  codes,
  accounts,
  merchant,
  hall,
  outside,
  phones,
  payments,
  configuration,
  trouble,
  reports,
  world,
];

const controls = new Map(sections.flatMap((section) => Object.entries(section.controls ?? {})));
const reads = new Map(sections.flatMap((section) => Object.entries(section.reads ?? {})));

const STILL_THERE_MS = 25_000;

export const otherSide = new Hono<PlatformEnv>()
  .get("/", (context) => context.html(page(sections, context.var.world)))
  .get("/api/push", (context) =>
    streamSSE(context, async (stream) => {
      const phone = phoneOf(context.var.world, context.req.query("phoneId") ?? "");
      const send = (message: PhoneMessage) => void stream.writeSSE({ data: JSON.stringify(message) });
      phone.listeners.add(send);
      stream.onAbort(() => void phone.listeners.delete(send));
      while (!stream.aborted) {
        await stream.write(": still there\n\n");
        await stream.sleep(STILL_THERE_MS);
      }
    }),
  )
  .get("/api/:name", (context) => {
    const read = reads.get(context.req.param("name"));
    return read ? context.json(read(context.var.world) ?? null) : context.json({ error: "Unknown." }, 404);
  })
  .post("/api/:name", async (context) => {
    const name = context.req.param("name");
    const run = controls.get(name);
    if (!run) return context.json({ error: `The other side has no control "${name}".` }, 404);
    const { world, worlds } = context.var;
    const body = await context.req.json<Record<string, unknown>>().catch(() => ({}));
    const phoneId = context.req.header("phone-id") ?? "unknown";
    return context.json((await run({ world, worlds, body, phoneId })) ?? {});
  })
  .onError((error, context) => {
    if (error instanceof Refusal) return context.json({ error: error.message }, 400);
    throw error;
  });
