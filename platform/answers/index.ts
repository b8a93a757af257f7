import type { Answering } from "../answer";
import { defaultsIn } from "../modules";

const keyOf = (method: string, path: string) => `${method} ${path}`;

const byOperation = new Map<string, Answering>();
for (const answering of await defaultsIn<Answering>(new URL(".", import.meta.url))) {
  const key = keyOf(answering.endpoint.method, answering.endpoint.path);
  if (byOperation.has(key)) throw new Error(`Two answers for ${key}`);
  byOperation.set(key, answering);
}

export const findAnswer = (method: string, path: string) => byOperation.get(keyOf(method, path));
