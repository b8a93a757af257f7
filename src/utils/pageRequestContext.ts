/** The page visit that a request belongs to. */
export interface PageRequestContext {
  sessionId: string;
  visitId: string;
  pageKey?: string;
  pageName?: string;
  pagePath?: string;
  pageUrl?: string;
}

type Provider = () => PageRequestContext | undefined;

const none: Provider = () => undefined;
let provider = none;

/** Lets the request analytics ask for the page without knowing the page analytics. */
export function setPageRequestAnalyticsContextProvider(next?: Provider) {
  provider = typeof next === "function" ? next : none;
}

export function resolvePageRequestAnalyticsContext(): PageRequestContext | undefined {
  try {
    return provider();
  } catch {
    return undefined;
  }
}
