import type { Answering } from "../answer";
import account from "./account";
import checks from "./checks";
import configuration from "./configuration";
import hall from "./hall";
import home from "./home";
import notices from "./notices";
import payments from "./payments";
import places from "./places";
import reports from "./reports";
import session from "./session";
import storage from "./storage";

const all: Answering[] = [
  account,
  checks,
  configuration,
  hall,
  home,
  notices,
  payments,
  places,
  reports,
  session,
  storage,
].flat();

const keyOf = (method: string, path: string) => `${method} ${path}`;

const byOperation = new Map<string, Answering>();
for (const answering of all) {
  const key = keyOf(answering.endpoint.method, answering.endpoint.path);
  if (byOperation.has(key)) throw new Error(`Two answers for ${key}`);
  byOperation.set(key, answering);
}

export const findAnswer = (method: string, path: string) => byOperation.get(keyOf(method, path));
