import type { NumberLike } from "../types";

/** A yes or no of the servers, read as truthy: true, 1 or a non-empty text. */
export type Flag = boolean | NumberLike;

/** Codes to display names, in the order in which they are shown. */
export type NameByCode = Record<string, string>;

/** A text that holds JSON of this form. */
export type JsonText<_Content> = string;

/** What records an event point when the target opens. */
export interface PointsData {
  type?: string;
  remark?: string;
  pointData?: Record<string, unknown>;
}

/** What banners, push messages, notices and web pages send to say what to open. */
export interface RedirectTarget {
  isCallService?: Flag;
  isAIService?: Flag;
  isExperienceMiniProgram?: Flag;
  /** Address of a web page. */
  link?: string;
  /** Route key of a page of the app. */
  pageName?: string;
  query?: RedirectQuery;
  type?: "tabbar" | "page";
  title?: string;
  jumpMethod?: "switchTab" | "reLaunch" | "redirectTo";
  pointsData?: PointsData;
  /** "mh5": `pageName` names a page of the web front end. */
  projectType?: string;
}

/** The page's parameters, and what the web container and the live rooms read from among them. */
export interface RedirectQuery {
  title?: string;
  pageType?: string;
  roomId?: NumberLike;
  isWebView?: boolean | string;
  routeName?: string;
  path?: string;
  color?: string;
  fontColor?: string;
  ignoreToken?: Flag;
  [parameter: string]: unknown;
}

/** A tile of the home shortcuts, the user tab or the all-functions page. */
export interface EntryItem extends RedirectTarget {
  name?: string;
  pic?: string;
  /** Route key, read when `pageName` is empty. */
  path?: string;
  cornerMark?: string;
  redPoint?: Flag;
}

/** A picture address for each place where the banner shows. */
export interface Banner extends RedirectTarget {
  home?: string;
  message?: string;
  user?: string;
}

/** Which part of a list is asked for; the first page is 1. */
export interface Paging {
  page: number;
  pageSize: number;
}
