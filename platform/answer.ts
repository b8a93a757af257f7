import type { Endpoint } from "@/apis/endpoint";
import type { NumberLike, ServerRecord } from "@/apis/types";
import type { Engineer } from "./world/engineers";
import type { World } from "./world/world";

/** What arrives: a form carries texts, so a number or a yes that the app sends is a text here. */
export type Sent<T> = 0 extends 1 & T
  ? T
  : T extends number
    ? NumberLike
    : T extends boolean
      ? boolean | string
      : T extends string | null | undefined
        ? T
        : T extends readonly (infer Item)[]
          ? Sent<Item>[]
          : { [Field in keyof T]: Sent<T[Field]> };

export interface Call<Body, Caller = Engineer> {
  body: [Body] extends [void] ? ServerRecord : Sent<Body>;
  world: World;
  /** Who calls, by his session token. */
  engineer: Caller;
  token: string;
  /** Full address of a stored file. */
  fileAddress(key: string): string;
  /** Where the caller reached the platform, such as "http://127.0.0.1:5180". */
  origin: string;
}

/** An answer with words that the app shows. */
export class Told<Answer> {
  constructor(
    readonly message: string,
    readonly data: Answer,
  ) {}
}

/** An operation whose answer has no fixed fields may answer nothing at all. */
type Result<Answer> = Answer | Told<Answer> | (string extends keyof Answer ? void : never);
type Handler<Body, Answer, Caller> = (call: Call<Body, Caller>) => Result<Answer> | Promise<Result<Answer>>;

export interface Answering {
  endpoint: Endpoint<unknown, unknown>;
  needsSignIn: boolean;
  handle(call: Call<ServerRecord, Engineer | undefined>): unknown;
}

/** Answers an operation for a signed-in engineer, in the types that the app itself calls it with. */
export function answer<Body, Answer>(
  endpoint: Endpoint<Body, Answer>,
  handle: Handler<Body, Answer, Engineer>,
): Answering {
  return { endpoint, needsSignIn: true, handle } as Answering;
}

/** The same for an operation that works without a session too. */
export function answerWithoutSignIn<Body, Answer>(
  endpoint: Endpoint<Body, Answer>,
  handle: Handler<Body, Answer, Engineer | undefined>,
): Answering {
  return { endpoint, needsSignIn: false, handle } as Answering;
}
