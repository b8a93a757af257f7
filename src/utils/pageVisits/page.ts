import { isSecretKey, toReportJson, withoutSecretPairs } from "@/common/secretKeys";
import { $mRoutesConfig } from "@/config/routes.config";
import { getCurrentPages } from "@/kit";
import { decoded } from "../addressParts";

type Query = Record<string, unknown>;

/** The names of a page in the analytics. */
export interface PageNames {
  pageKey: string;
  pageName: string;
  pagePath: string;
  pageUrl: string;
}

export interface PageInfo extends PageNames {
  query: Query;
  /** The parameters of the page as JSON text, without secrets. */
  paramsJson: string;
}

/** The page from which another one was opened. */
export interface Source extends PageNames {
  visitId: string;
}

const named = (text: string, pageName = text): PageNames => ({
  pageKey: text,
  pageName,
  pagePath: text,
  pageUrl: text,
});

/** Stands for the source of the first page after the start, which no other page has opened. */
export const LAUNCH_SOURCE: Source = { visitId: "", ...named("__launch__", "应用启动") };

/** Stands for the next page when the app moves to the background. */
export const BACKGROUND = named("__background__", "进入后台");

const WEB_CONTAINER = "/pages/webView/webView";

export const isWebContainer = ({ pagePath }: PageNames) => pagePath === WEB_CONTAINER;
export const isUnknown = ({ pagePath }: PageNames) => pagePath.toLowerCase() === "/unknown";

export function currentPageInfo(): PageInfo {
  const page = getCurrentPages().at(-1);
  return pageInfo(page?.route ?? "", page?.options);
}

export function pageInfo(path: string, query: Query = {}): PageInfo {
  const pagePath = `/${path.replace(/^\//, "") || "unknown"}`;
  const [key, route] = Object.entries($mRoutesConfig).find(([, entry]) => entry.path === pagePath) ?? [];
  const pageKey = key ?? pagePath.split("/").at(-1) ?? "";
  const reported = Object.fromEntries(
    Object.entries(query).filter(([name]) => !isSecretKey(name) && !/^analytics/i.test(name)),
  );
  return {
    pageKey,
    pageName: route?.name || pageKey,
    pagePath,
    pageUrl: pageUrl(pagePath, reported),
    query,
    paramsJson: jsonText(reported),
  };
}

function pageUrl(pagePath: string, query: Query): string {
  if (pagePath === WEB_CONTAINER && query.src) return withoutSecretPairs(decoded(String(query.src)));
  const pairs = Object.entries(query).filter(([, value]) => value != null);
  const search = pairs
    .map((pair) => pair.map((part) => encodeURIComponent(String(part))).join("="))
    .join("&");
  return withoutSecretPairs(search ? `${pagePath}?${search}` : pagePath);
}

function jsonText(query: Query): string {
  try {
    return toReportJson(query);
  } catch {
    return "{}";
  }
}

/** Returns the source of a page that was opened by a web page, which passes it as parameters. */
export function querySource({ query }: PageInfo): Source | undefined {
  if (!query.analyticsFromPageKey && !query.analyticsFromPagePath) return undefined;
  const text = (name: string, otherwise: string) => String(query[`analyticsFrom${name}`] || otherwise);
  const pagePath = text("PagePath", "__external__");
  return {
    visitId: text("VisitId", ""),
    pageKey: text("PageKey", "__external__"),
    pageName: text("PageName", "外部页面"),
    pagePath,
    pageUrl: text("PageUrl", pagePath),
  };
}
