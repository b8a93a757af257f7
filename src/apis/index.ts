import * as catalogue from "./catalogue";
import type { Endpoint, RequestConfig } from "./endpoint";
import type { ApiResponse, ServerRecord } from "./types";

export { CONTROL_CONFIG_TIMEOUT_MS } from "./catalogue";

/** The function that calls an operation. Its argument is optional if all of its fields are. */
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

type Client = Record<
  Endpoint["method"],
  (path: string, data?: object, options?: RequestConfig) => Promise<ApiResponse>
>;

let client: Client | undefined;

/** Sets the HTTP client when the app starts. It can't be imported here: it uses the store, which imports this file. */
export const setHttpClient = (http: Client) => void (client = http);

function build(name: string): AnyCall | undefined {
  const entry = Object.hasOwn(catalogue, name) ? catalogue[name as keyof Catalogue] : undefined;
  if (typeof entry !== "object") return undefined;
  const { method, path, options, bare }: Endpoint<unknown> = entry;
  return async (data) => {
    if (!client) throw new Error(`${name} was called before the app had its HTTP client`);
    return client[method](path, bare ? undefined : data, typeof options === "function" ? options() : options);
  };
}

/** Builds the function of an operation when it is first used, because the start needs only ten of the 600. */
const calls = new Proxy<Record<string, AnyCall | undefined>>(Object.create(null), {
  get: (built, name: string) => (built[name] ??= build(name)),
});

/** Calls any server operation by its name, such as `$apis.grabOrder({ orderNo })`. */
export const $apis = calls as unknown as Operations;

/**
 * Returns the function of an operation whose name is only known at run time, such as one from a web page. Undefined if
 * there is no such operation.
 */
export const apiByName = (name: string) => calls[name];
