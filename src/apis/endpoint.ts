/** Options of a request. */
export interface RequestConfig {
  /** Shows a loading sign during the request. It blocks no taps: send actions with `useSubmit` or `withLoadingMask`. */
  loading?: boolean;
  loadingTitle?: string;
  /** Shows the server's `msg` if no caller catches the refusal. True by default. */
  showFailToast?: boolean;
  /** Keeps network failures out of the error log. */
  hideNetError?: boolean;
  showNetErrorToast?: boolean;
  timeout?: number;
  /**
   * The operation moves money. It may have arrived in spite of a time-out, so it is only sent again automatically if the host
   * was not found; otherwise the page checks what happened.
   */
  movesMoney?: boolean;
  /** Sends the request in any role, instead of waiting until the servers work in that of the page (see `usePageRole`). */
  inAnyRole?: boolean;
  /** Sends the request only to this host. If that fails, it is not sent to the backup host. */
  baseUrl?: string;
  header?: Record<string, string>;
  /**
   * Field without which the answer is useless, or true if the answer must only contain something. If the servers report
   * success without it, the request fails. That doesn't count as a refusal, because it says nothing about the record.
   */
  needs?: string | true;
  /** False: resolves with the answer's `data` instead of the whole `ApiResponse`. */
  isRes?: boolean;
  /** Sends only the caller's fields, without `isApp`. */
  removeIsApp?: boolean;
  /** Fields to send in place of `isApp`. The caller's fields override them. */
  data?: Record<string, unknown>;
  /** False: keeps the request out of the request analytics. */
  requestAnalytics?: boolean;
  /**
   * Which requests the analytics record with their content: all (the default), failed ones and a "sample" of the
   * others, or only those with a "failure". "none" is for private data, and keeps it out of the error log too.
   */
  requestAnalyticsPayload?: "always" | "sample" | "failure" | "none";
}

/**
 * A server operation: its path, its options and the types of request and answer. `$apis` makes a function of it, and
 * the local platform answers it with the same types.
 */
export interface Endpoint<Body = void, Answer = unknown> {
  readonly method: "GET" | "POST";
  readonly path: string;
  /** The options of the request, or a function that returns them if they depend on the moment of the call. */
  readonly options: RequestConfig | (() => RequestConfig);
  /** Set if the operation has no argument: whatever the caller passes is not sent. */
  readonly bare?: true;
  /** Never set. This field only gives TypeScript the types of request and answer. */
  readonly types?: { body: Body; answer: Answer };
}

type Options = Endpoint["options"];

/** Declares a POST operation. `Body` is what the caller passes; void if nothing. */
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

/** Declares a POST operation without an argument. Callers that use `apiByName` may pass one, which is not sent. */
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
