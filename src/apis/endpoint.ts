/** What one request may ask of the pipeline. */
export interface RequestConfig {
  /** Shows a mask while the request runs. It takes no taps: actions are sent by `useSubmit` or under `withLoadingMask`. */
  loading?: boolean;
  loadingTitle?: string;
  /** Show the server's `msg` if no caller catches the refusal (default: yes). */
  showFailToast?: boolean;
  /** Keep network failures out of the error log. */
  hideNetError?: boolean;
  showNetErrorToast?: boolean;
  timeout?: number;
  /** Another host; such a request is never sent again on the backup domain. */
  baseUrl?: string;
  header?: Record<string, string>;
  /** False: resolve with the bare answer instead of the envelope. */
  isRes?: boolean;
  /** Send the caller's fields alone, without `isApp`. */
  removeIsApp?: boolean;
  /** Goes under the call's own fields, in place of `isApp`. */
  data?: Record<string, unknown>;
  /** False: leave the request out of the request analytics. */
  requestAnalytics?: boolean;
  /**
   * When the analytics keep what was sent and answered; "failure" and "sample" save traffic (default: always).
   * "none" is for papers and portraits: it keeps them out of the error log too.
   */
  requestAnalyticsPayload?: "always" | "sample" | "failure" | "none";
}

/**
 * One server operation: how it is called, what goes out and what comes back.
 * The app makes a function of it, the local platform an answer; both are held to the same types.
 */
export interface Endpoint<Body = void, Answer = unknown> {
  readonly method: "GET" | "POST";
  readonly path: string;
  /** A function where an option is only known at the time of the call. */
  readonly options: RequestConfig | (() => RequestConfig);
  /** Sends nothing of the caller's. */
  readonly bare?: true;
  /** Carries the types only; never set. */
  readonly types?: { body: Body; answer: Answer };
}

type Options = Endpoint["options"];

/** Passes on what it is called with; `Body` is void where there is nothing to say. */
export function post<Body = void, Answer = unknown>(
  path: string,
  options: Options = {},
): Endpoint<Body, Answer> {
  return { method: "POST", path, options };
}

export function get<Body = void, Answer = unknown>(
  path: string,
  options: Options = {},
): Endpoint<Body, Answer> {
  return { method: "GET", path, options };
}

/** Takes no argument, and drops what a call by name hands it all the same. */
export function postWithoutArgs<Answer = unknown>(
  path: string,
  options: Options = {},
): Endpoint<void, Answer> {
  return { method: "POST", path, options, bare: true };
}

export function getWithoutArgs<Answer = unknown>(
  path: string,
  options: Options = {},
): Endpoint<void, Answer> {
  return { method: "GET", path, options, bare: true };
}
