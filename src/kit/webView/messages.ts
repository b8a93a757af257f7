/** A message of a web page to the app around it. */
export type PageRecord = Record<string, unknown>;

export interface WebViewMessage {
  records: PageRecord[];
  /** Scheme and host of the page that posted the records, as reported by the browser. */
  origin: string;
}

export const GO_BACK = { webView: "goBack" };

export const isRecord = (value: unknown): value is PageRecord =>
  typeof value === "object" && value !== null && !Array.isArray(value);
