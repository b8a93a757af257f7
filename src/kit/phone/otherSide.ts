import { cancelled, Failure, notAvailable } from "../failure";
import { uniqueFileName } from "../files";

/**
 * In a browser, the local platform simulates payment apps, push service and vendors' plug-ins. This is its path on the
 * app's own host.
 */
const base = "/other-side/api";

/** False in builds for real servers, which have no local platform and must not send customers' data to this path. */
const isAvailable = !import.meta.env.APP_API_HOST;

export function phoneId(): string {
  const known = localStorage.getItem("phone.id");
  if (known) return known;
  const id = `web-${uniqueFileName("").slice(0, -1)}`;
  localStorage.setItem("phone.id", id);
  return id;
}

/** Calls an operation of the local platform and returns its answer. */
export async function askOtherSide<Answer>(call: string, operation: string, body: object): Promise<Answer> {
  if (!isAvailable) throw notAvailable(call);
  const answer = await fetch(`${base}/${operation}`, {
    method: "POST",
    headers: { "Content-Type": "application/json", "phone-id": phoneId() },
    body: JSON.stringify(body),
  }).catch(() => undefined);
  const isJson = answer?.headers.get("Content-Type")?.includes("json");
  if (!answer?.ok || !isJson) throw notAvailable(call);
  return answer.json();
}

/** Runs an action on the local platform, and throws a `Failure` if it was cancelled or failed there. */
export async function runOnOtherSide<More = object>(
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

/** Reports an action to the local platform, for actions that work without it, such as a phone call. */
export function notifyOtherSide(operation: string, body: object) {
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

/** Receives push messages and launch links from the local platform. */
export function listenToOtherSide(listener: (record: PushRecord) => void) {
  if (!isAvailable) return;
  listeners.add(listener);
  // Browsers reconnect after a network error, but not after the server has refused the connection.
  if (stream && stream.readyState !== EventSource.CLOSED) return;
  stream = new EventSource(`${base}/push?phoneId=${encodeURIComponent(phoneId())}`);
  stream.onmessage = ({ data }) => {
    const record = JSON.parse(data) as PushRecord;
    listeners.forEach((each) => each(record));
  };
}
