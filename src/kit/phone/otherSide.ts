import { cancelled, Failure, notAvailable } from "../failure";
import { uniqueFileName } from "../files";

/**
 * A browser has no payment app, no push service and no installer plug-in.
 * The local platform plays them under this path of the app's own host; elsewhere nobody answers.
 */
const base = "/other-side/api";

/** A build for real servers has no other side, and customers' numbers and places must not be sent there. */
const isThere = !import.meta.env.APP_API_HOST;

export function phoneId(): string {
  const known = localStorage.getItem("phone.id");
  if (known) return known;
  const id = `web-${uniqueFileName("").slice(0, -1)}`;
  localStorage.setItem("phone.id", id);
  return id;
}

/** Its answer as it came. */
export async function askOtherSide<Answer>(call: string, operation: string, body: object): Promise<Answer> {
  if (!isThere) throw notAvailable(call);
  const answer = await fetch(`${base}/${operation}`, {
    method: "POST",
    headers: { "Content-Type": "application/json", "phone-id": phoneId() },
    body: JSON.stringify(body),
  }).catch(() => undefined);
  const isJson = answer?.headers.get("Content-Type")?.includes("json");
  if (!answer?.ok || !isJson) throw notAvailable(call);
  return answer.json();
}

/** For what either happens or not. */
export async function letOtherSide<More = object>(
  call: string,
  operation: string,
  body: object,
): Promise<More> {
  type Outcome = More & { result?: string; message?: string };
  const outcome = await askOtherSide<Outcome>(call, operation, body);
  if (outcome.result === "cancel") throw cancelled(call);
  if (outcome.result === "notInstalled") throw notAvailable(call);
  if (outcome.result === "fail") throw new Failure(`${call}:fail ${outcome.message ?? ""}`.trim());
  return outcome;
}

/** For what works without it, such as a call that the real dialler takes. */
export function tellOtherSide(operation: string, body: object) {
  askOtherSide(operation, operation, body).catch(() => {});
}

interface PushRecord {
  kind: "push" | "vendor" | "launchLink";
  answer?: Record<string, unknown>;
  payload?: Record<string, unknown>;
  link?: string;
}

let stream: EventSource | undefined;
const listeners = new Set<(record: PushRecord) => void>();

export function listenToOtherSide(listener: (record: PushRecord) => void) {
  if (!isThere) return;
  listeners.add(listener);
  // A browser reconnects by itself after a broken line, but not after a refusal.
  if (stream && stream.readyState !== EventSource.CLOSED) return;
  stream = new EventSource(`${base}/push?phoneId=${encodeURIComponent(phoneId())}`);
  stream.onmessage = ({ data }) => {
    const record = JSON.parse(data) as PushRecord;
    listeners.forEach((each) => each(record));
  };
}
