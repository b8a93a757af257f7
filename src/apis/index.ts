import * as catalogue from "./catalogue";
import type { Endpoint, RequestConfig } from "./endpoint";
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

type Client = Record<
  Endpoint["method"],
  (path: string, data?: object, options?: RequestConfig) => Promise<ApiResponse>
>;

let client: Client | undefined;

/** What sends the requests reads the session and tells the engineer, so it lies above and is handed over at the start. */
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

/** Each is built when it is first asked for: the start needs ten of the 600. */
const calls = new Proxy<Record<string, AnyCall | undefined>>(Object.create(null), {
  get: (built, name: string) => (built[name] ??= build(name)),
});

/** Every operation of the servers, by its name. */
export const $apis = calls as unknown as Operations;

/** For names that are only known at run time: list tabs, and web pages that say what to call. */
export const apiByName = (name: string) => calls[name];
