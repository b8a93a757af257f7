import type { NumberLike } from "../types";

/**
 * A yes or no from the servers. Any truthy value means yes. Every field with this type and name is converted when an
 * answer arrives (see `readFlags`), so give it to no field whose name is a code or a text elsewhere, such as `status`.
 */
export type Flag = boolean | NumberLike;

/** Displayed names by code, in the order in which they are shown. */
export type NameByCode = Record<string, string>;

/** A text that contains JSON of the given type. */
export type JsonText<_Content> = string;

/** The analytics event that is recorded when the target is opened. */
export interface PointsData {
  type?: string;
  remark?: string;
  pointData?: Record<string, unknown>;
}

/** What a banner, push message, notice or web page opens. */
export interface RedirectTarget {
  isCallService?: Flag;
  isAIService?: Flag;
  isExperienceMiniProgram?: Flag;
  /** Address of a web page. */
  link?: string;
  /** Route key of a page of the app. */
  pageName?: string;
  /** Route key of the page to open if `pageName` is empty, as in some tools of the user tab. */
  path?: string;
  query?: RedirectQuery;
  type?: "tabbar" | "page";
  title?: string;
  jumpMethod?: "switchTab" | "reLaunch" | "redirectTo";
  pointsData?: PointsData;
  /** "mh5": `pageName` names a page of the web front end. */
  projectType?: string;
}

/** Parameters of the page to open. The web container and the live rooms use the fields listed here. */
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
  cornerMark?: string;
  redPoint?: Flag;
}

/** A banner, with the address of its picture for each screen that shows it. */
export interface Banner extends RedirectTarget {
  home?: string;
  message?: string;
  user?: string;
}

/** Which page of a list is requested; the first one is 1. */
export interface Paging {
  page: number;
  pageSize: number;
}
