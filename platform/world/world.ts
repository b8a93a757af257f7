import { createCodes, type Codes } from "./codes";
import type { Confirmation } from "./confirmations";
import { createConfiguration, type Configuration } from "./configuration";
import { seedEngineers, type Engineer } from "./engineers";
import type { FaceCheck } from "./faceChecks";
import { createMailbox, type Mailbox } from "./mailbox";
import type { Order } from "./orders";
import { seedOrders } from "./ordersSeed";
import type { Payment } from "./payments";
import { createSessions, type Sessions } from "./sessions";
import { createOutside, type Outside, type Phone } from "./phones";
import type { StoredFile } from "./storage";
import type { Trouble } from "./trouble";
import { createWechat, type Wechat } from "./wechat";

/** Everything the platform knows. Tests and browsers each play in a world of their own. */
export interface World {
  readonly id: string;
  /** Milliseconds by which the other side has turned the clock forward. */
  clockAhead: number;
  now(): Date;

  engineers: Engineer[];
  sessions: Sessions;
  codes: Codes;
  /** Times of the wrong passwords, by mobile number. */
  wrongPasswords: Map<string, number[]>;
  wechat: Wechat;
  orders: Order[];
  configuration: Configuration;
  payments: Payment[];
  confirmations: Confirmation[];
  faceChecks: FaceCheck[];
  /** By object key. */
  files: Map<string, StoredFile>;
  mailbox: Mailbox;
  troubles: Trouble[];
  /** By phone id. */
  phones: Map<string, Phone>;
  outside: Outside;
}

export function createWorld(id = "default"): World {
  return {
    id,
    clockAhead: 0,
    now() {
      return new Date(Date.now() + this.clockAhead);
    },
    engineers: seedEngineers(),
    sessions: createSessions(),
    codes: createCodes(),
    wrongPasswords: new Map(),
    wechat: createWechat(),
    orders: seedOrders(new Date()),
    configuration: createConfiguration(),
    payments: [],
    confirmations: [],
    faceChecks: [],
    files: new Map(),
    mailbox: createMailbox(),
    troubles: [],
    phones: new Map(),
    outside: createOutside(),
  };
}
