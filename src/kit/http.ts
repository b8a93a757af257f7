import { Failure, messageOf } from "./failure";
import { fileOf, keepFile } from "./files";

const TIMEOUT = 60_000;
const FORM = "application/x-www-form-urlencoded;charset=utf-8";

type Header = Record<string, string>;

export interface RequestCall {
  url: string;
  method?: "GET" | "POST";
  data?: unknown;
  header?: Header;
  /** Milliseconds for the whole request; a minute by default. */
  timeout?: number;
  /** Sends cookies to other hosts too. */
  withCredentials?: boolean;
}

export interface HttpAnswer<Data = unknown> {
  statusCode: number;
  data: Data;
  /** The headers of the answer. Their names are in lower case. */
  header: Header;
}

export type Abortable<Answer> = Promise<Answer> & { abort(): void };

export interface UploadCall {
  url: string;
  filePath: string;
  /** Name of the form field that contains the file. */
  name: string;
  /** Other form fields. They are sent in this order and before the file, because storage services require that. */
  formData?: Record<string, unknown>;
  header?: Header;
  /** Milliseconds for the whole upload. By default it ends only after a minute without progress. */
  timeout?: number;
  onProgress?(percent: number): void;
}

/** Finds out why a request with this header got no answer, such as "net::ERR_CONNECTION_RESET". Undefined if unknown. */
type ErrorReader = (header: Header) => Promise<string | undefined>;

let readError: ErrorReader = async () => undefined;

/** Sets how the reason of a failed request is found out. Browsers hide it from pages, but some phones report it. */
export function useErrorReader(other: ErrorReader) {
  readError = other;
}

/** Sends a request. Resolves for every HTTP status, and rejects if no answer arrives. */
export function request<Data = unknown>(call: RequestCall): Abortable<HttpAnswer<Data>> {
  const { method = "GET", data, header = {}, timeout = TIMEOUT } = call;
  const credentials = call.withCredentials ? "include" : "same-origin";
  return abortable("request", timeout, async (signal) => {
    const sent =
      method === "GET"
        ? fetch(withQuery(call.url, data), { headers: header, credentials, signal })
        : fetch(call.url, { method, ...withBody(data, header), credentials, signal });
    const answer = await sent.catch(async (cause) => {
      throw new Error((await readError(header)) || messageOf(cause));
    });
    return {
      statusCode: answer.status,
      data: parseBody(await answer.text()) as Data,
      header: Object.fromEntries(answer.headers),
    };
  });
}

/** Uploads a file as a form. `data` of the answer is its unparsed text. */
export function uploadFile(call: UploadCall): Abortable<HttpAnswer<string>> {
  return abortable("uploadFile", call.timeout ?? TIMEOUT, async (signal, restartTimeout) => {
    const file = await fileOf(call.filePath);
    const form = new FormData();
    for (const [field, value] of Object.entries(call.formData ?? {})) {
      if (value != null) form.append(field, String(value));
    }
    form.append(call.name, file, file.name);
    const onProgress = (percent: number) => {
      if (call.timeout === undefined) restartTimeout();
      call.onProgress?.(percent);
    };
    const xhr = await send({ ...call, method: "POST", body: form, signal, onProgress });
    return { statusCode: xhr.status, data: xhr.responseText, header: headersOf(xhr) };
  });
}

export interface DownloadCall {
  url: string;
  header?: Header;
  /** Milliseconds for the whole download. No limit by default, because app packages can take minutes. */
  timeout?: number;
  onProgress?(percent: number): void;
}

export interface DownloadAnswer {
  statusCode: number;
  tempFilePath: string;
}

export type Downloader = (
  call: DownloadCall & { extension?: string; signal: AbortSignal },
) => Promise<DownloadAnswer>;

const browserDownload: Downloader = async ({ extension, ...call }) => {
  const xhr = await send({ ...call, method: "GET", responseType: "blob" });
  return { statusCode: xhr.status, tempFilePath: keepFile(xhr.response as Blob, extension).path };
};

let downloader = browserDownload;

/** Replaces the browser's download. The phone app does so to write large files straight to the disk. */
export function useDownloader(other: Downloader) {
  downloader = other;
}

export function downloadFile(call: DownloadCall): Abortable<DownloadAnswer> {
  const { pathname } = new URL(call.url, location.href);
  const extension = /\.([a-z0-9]{1,8})$/i.exec(pathname)?.[1].toLowerCase();
  return abortable("downloadFile", call.timeout ?? 0, (signal) => downloader({ ...call, extension, signal }));
}

/**
 * Returns the fields of a form as pairs of name and value. Arrays become `name[0]`, objects `name[field]`. Undefined
 * values and empty arrays and objects are left out; null is sent as an empty text.
 */
export function formPairs(data: unknown): [string, string][] {
  const pairs: [string, string][] = [];
  const add = (name: string, value: unknown) => {
    if (value === undefined || typeof value === "function") return;
    if (value === null) pairs.push([name, ""]);
    else if (value instanceof Date) pairs.push([name, value.toISOString()]);
    else if (typeof value === "object") addFields(value, (field) => `${name}[${field}]`);
    else pairs.push([name, String(value)]);
  };
  const addFields = (record: object, nameOf: (field: string) => string) => {
    for (const [field, value] of Object.entries(record)) add(nameOf(field), value);
  };
  if (typeof data === "object" && data !== null) addFields(data, (field) => field);
  return pairs;
}

const formText = (data: unknown) => new URLSearchParams(formPairs(data)).toString();

function withQuery(url: string, data: unknown): string {
  const query = typeof data === "string" ? data : formText(data);
  if (!query) return url;
  const [address, ...fragment] = url.split("#");
  const joint = !address.includes("?") ? "?" : /[?&]$/.test(address) ? "" : "&";
  return [address + joint + query, ...fragment].join("#");
}

const contentTypeOf = (header: Header) =>
  Object.entries(header).find(([name]) => name.toLowerCase() === "content-type")?.[1];

function withBody(data: unknown, header: Header): { headers: Header; body?: BodyInit } {
  if (data == null || data instanceof FormData || data instanceof Blob) {
    return { headers: header, body: data ?? undefined };
  }
  const type = contentTypeOf(header);
  const headers = type ? header : { ...header, "Content-Type": FORM };
  if (typeof data === "string") return { headers, body: data };
  return { headers, body: type?.includes("json") ? JSON.stringify(data) : formText(data) };
}

function parseBody(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/**
 * Runs a call that can be aborted and that times out after `timeout` ms; 0 means never. Abort and timeout reject the
 * promise directly, because not every HTTP client reacts to the abort signal.
 */
function abortable<Answer>(
  call: string,
  timeout: number,
  run: (signal: AbortSignal, restartTimeout: () => void) => Promise<Answer>,
): Abortable<Answer> {
  const controller = new AbortController();
  let abort = () => {};
  const answer = new Promise<Answer>((resolve, reject) => {
    const end = (failure: Failure) => {
      reject(failure);
      controller.abort();
    };
    abort = () => end(new Failure(`${call}:fail abort`));
    const timedOut = () => end(new Failure(`${call}:fail abort statusCode:-1 timeout`, { statusCode: -1 }));
    let timer: ReturnType<typeof setTimeout> | undefined;
    const restartTimeout = () => {
      clearTimeout(timer);
      if (timeout > 0) timer = setTimeout(timedOut, timeout);
    };
    restartTimeout();
    run(controller.signal, restartTimeout)
      .then(resolve, (cause) => reject(withoutAnswer(call, cause)))
      .finally(() => clearTimeout(timer));
  });
  return Object.assign(answer, { abort });
}

function withoutAnswer(call: string, cause: unknown): Failure {
  if (cause instanceof Failure) return cause;
  // Never conclude from the phone's network state that nothing was sent: some phones report no network although the servers
  // have received the request, and a payment could be repeated.
  const reason = messageOf(cause) || "network error";
  return new Failure(`${call}:fail statusCode:-1 ${reason}`, { statusCode: -1 });
}

interface Sending {
  url: string;
  method: "GET" | "POST";
  header?: Header;
  body?: FormData;
  responseType?: XMLHttpRequestResponseType;
  signal: AbortSignal;
  onProgress?(percent: number): void;
}

/** Sends by XMLHttpRequest, because `fetch` does not report progress. */
function send({ url, method, header = {}, body, responseType = "", signal, onProgress }: Sending) {
  return new Promise<XMLHttpRequest>((resolve, reject) => {
    const xhr = new XMLHttpRequest();
    xhr.open(method, url);
    xhr.responseType = responseType;
    for (const [name, value] of Object.entries(header)) xhr.setRequestHeader(name, value);
    if (onProgress) {
      (body ? xhr.upload : xhr).onprogress = ({ lengthComputable, loaded, total }) => {
        if (lengthComputable) onProgress(Math.floor((loaded / total) * 100));
      };
    }
    xhr.onload = () => resolve(xhr);
    xhr.onerror = () => reject(new Error("network error"));
    signal.addEventListener("abort", () => xhr.abort());
    xhr.send(body);
  });
}

function headersOf(xhr: XMLHttpRequest): Header {
  const lines = xhr.getAllResponseHeaders().trim().split(/\r?\n/);
  return Object.fromEntries(
    lines.filter(Boolean).map((line) => {
      const [name, ...value] = line.split(": ");
      return [name.toLowerCase(), value.join(": ")];
    }),
  );
}
