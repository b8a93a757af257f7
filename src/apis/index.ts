import * as catalogue from "./catalogue";
import type { Endpoint } from "./endpoint";
import { http } from "./http";
import type { ApiResponse, ServerRecord } from "./types";

export { CONTROL_CONFIG_TIMEOUT_MS } from "./catalogue";

/** Without an argument, with one that can be left out, or with one that the operation needs. */
export type Call<Operation> =
  Operation extends Endpoint<infer Body, infer Answer>
    ? [Body] extends [void]
      ? () => Promise<ApiResponse<Answer>>
      : Partial<Body> extends Body
        ? (data?: Body) => Promise<ApiResponse<Answer>>
        : (data: Body) => Promise<ApiResponse<Answer>>
    : never;

type Catalogue = typeof catalogue;
type Operations = {
  readonly [Name in keyof Catalogue as Catalogue[Name] extends Endpoint<unknown> ? Name : never]: Call<
    Catalogue[Name]
  >;
};

type AnyCall = (data?: ServerRecord) => Promise<ApiResponse>;

function call({ method, path, options, bare }: Endpoint<unknown>): AnyCall {
  return (data) =>
    http[method](path, bare ? undefined : data, typeof options === "function" ? options() : options);
}

const calls = Object.fromEntries(
  Object.entries(catalogue).flatMap(([name, entry]) =>
    typeof entry === "object" ? [[name, call(entry)]] : [],
  ),
) as Record<string, AnyCall>;

/** Every operation of the servers, by its name. */
export const $apis = calls as unknown as Operations;

/** For names that are only known at run time: list tabs, and web pages that say what to call. */
export function apiByName(name: string): AnyCall | undefined {
  return Object.hasOwn(calls, name) ? calls[name] : undefined;
}
