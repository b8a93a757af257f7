/** The page visit to which a request belongs. */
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

/**
 * Sets where the request analytics get the current page visit from, so that they need not import the page analytics.
 */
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
