/** Addresses are settings of the build (APP_... in the environment); without them the app talks to the host it came from. */
const setting = (value: string | undefined, otherwise: string) => value || otherwise;

/** Vite gives it; the local platform reads this file without. */
const env: Partial<ImportMetaEnv> = import.meta.env ?? {};

const ownHost = typeof location === "undefined" ? "http://localhost" : location.origin;
const apiHost = setting(env.APP_API_HOST, ownHost);
const webHost = setting(env.APP_WEB_HOST, ownHost);

/** The platform's main host, for what only it knows; other installations set it apart from their own. */
export const mainApiHost = setting(env.APP_MAIN_API_HOST, apiHost);

const production = {
  baseAppUrl: apiHost,
  baseUrl: apiHost,
  staticUrlPath: webHost,
  assetsAppPath: "/static/imgs/",
  assetsH5Path: "/tvd/appnew/static/imgs/",
  assetsSRPath: webHost,
};

const development = {
  ...production,
  /** Without it the web pages come from `staticUrlPath` in development too. */
  baseDevStaticUrl: env.APP_DEV_WEB_HOST ?? "",
  assetsSRPath: "/static/imgs/",
};

export interface Settings {
  readonly baseAppUrl: string;
  readonly baseUrl: string;
  readonly staticUrlPath: string;
  readonly baseDevStaticUrl?: string;
  readonly assetsAppPath: string;
  readonly assetsH5Path: string;
  readonly assetsSRPath: string;
}

export const $mConfig: Settings = env.DEV ? development : production;

/** Where this build finds its own pictures: the phone serves them from the root, the web build from its folder. */
export const assetsPath = env.BASE_URL === "/" ? $mConfig.assetsAppPath : $mConfig.assetsH5Path;

/** Ends each address of the build's own pictures. It changes with them, so browsers can keep them for a year. */
export const picturesVersion = env.PICTURES_VERSION ? `?v=${env.PICTURES_VERSION}` : "";

/** Pictures that the platform changes without a new app. */
export const serverPicture = (file: string) =>
  `${setting(env.APP_PICTURE_HOST, webHost)}/ksrStaticWeb/images/${file}`;

/** Links written while testing lead there; in production they open on the live host. */
export const testWebHost = setting(env.APP_TEST_WEB_HOST, "");

/** What the API address of a development server contains; such servers offer no updates. */
export const developmentHosts = setting(env.APP_DEVELOPMENT_HOSTS, "").split(",").filter(Boolean);

/** The build is in the hands of engineers, not of those who make the app. */
export const isProduction =
  !env.DEV && Boolean(env.APP_API_HOST) && !developmentHosts.some((marker) => apiHost.includes(marker));
