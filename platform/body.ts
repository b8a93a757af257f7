import type { ServerRecord } from "@/apis/types";

/** Reads the data of a request: its query, and its body as JSON or as a form. */
export async function readBody(request: Request): Promise<ServerRecord> {
  const query = new URL(request.url).searchParams;
  if (request.method === "GET") return fromPairs(query);
  const text = await request.text();
  const isJson = request.headers.get("content-type")?.includes("json");
  const body = isJson ? (JSON.parse(text || "{}") as ServerRecord) : fromPairs(new URLSearchParams(text));
  return { ...fromPairs(query), ...body };
}

type Branch = Map<string, Branch | string>;

/** Reads the pairs of a form, whose names can describe lists (`name[0]`) and records (`name[field]`). */
export function fromPairs(pairs: Iterable<[string, string]>): ServerRecord {
  const root: Branch = new Map();
  for (const [name, value] of pairs) {
    const steps = name.split(/\]?\[|\]$/).filter((step, index) => step !== "" || index === 0);
    const last = steps.pop() ?? name;
    let branch = root;
    for (const step of steps) {
      const next = branch.get(step);
      const child: Branch = next instanceof Map ? next : new Map();
      branch.set(step, child);
      branch = child;
    }
    branch.set(last, value);
  }
  return Object.fromEntries(entriesOf(root));
}

const entriesOf = (branch: Branch) => [...branch].map(([name, value]) => [name, unfold(value)] as const);

function unfold(value: Branch | string): unknown {
  if (typeof value === "string") return value;
  const entries = entriesOf(value);
  const isList = entries.every(([name], index) => name === String(index));
  return isList ? entries.map(([, item]) => item) : Object.fromEntries(entries);
}
