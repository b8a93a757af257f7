import type { Endpoint } from "@/apis/endpoint";
import type { NumberLike, ServerRecord } from "@/apis/types";
import type { Engineer } from "./world/engineers";
import type { World } from "./world/world";

/** The data that the platform receives. Forms contain only texts, so numbers and booleans may be texts. */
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
  /** The engineer who calls, found by their session token. */
  engineer: Caller;
  token: string;
  /** Returns the full address of a stored file. */
  fileAddress(key: string): string;
  /** The address at which the caller reached the platform, such as "http://127.0.0.1:5180". */
  origin: string;
}

/** An answer with a message that the app shows. */
export class WithMessage<Answer> {
  constructor(
    readonly message: string,
    readonly data: Answer,
  ) {}
}

/** What a handler returns. An operation whose answer has no fixed fields may return nothing. */
type Result<Answer> = Answer | WithMessage<Answer> | (string extends keyof Answer ? void : never);
type Handler<Body, Answer, Caller> = (call: Call<Body, Caller>) => Result<Answer> | Promise<Result<Answer>>;

export interface Answering {
  endpoint: Endpoint<unknown, unknown>;
  needsSignIn: boolean;
  handle(call: Call<ServerRecord, Engineer | undefined>): unknown;
}

/** Declares the answer to an operation for signed-in engineers, with the types that the app itself uses. */
export function answer<Body, Answer>(
  endpoint: Endpoint<Body, Answer>,
  handle: Handler<Body, Answer, Engineer>,
): Answering {
  return { endpoint, needsSignIn: true, handle } as Answering;
}

/** Like `answer`, for an operation that also works without a session. */
export function answerWithoutSignIn<Body, Answer>(
  endpoint: Endpoint<Body, Answer>,
  handle: Handler<Body, Answer, Engineer | undefined>,
): Answering {
  return { endpoint, needsSignIn: false, handle } as Answering;
}
