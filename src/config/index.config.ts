// Addresses of the servers are settings of the build (APP_... in the environment). The default is the host that the app
// came from.
const setting = (value: string | undefined, otherwise: string) => value || otherwise;

/**
 * The settings of the build. `import.meta.env` is undefined when the local platform imports this file, because it runs
 * without Vite.
 */
const env: Partial<ImportMetaEnv> = import.meta.env ?? {};

const ownHost = typeof location === "undefined" ? "http://localhost" : location.origin;
const apiHost = setting(env.APP_API_HOST, ownHost);
const webHost = setting(env.APP_WEB_HOST, ownHost);

/** The platform's main host, for what only this host has, such as agreements. The default is the API host. */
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
  /** Host of the web pages during development. If empty, they come from `staticUrlPath` as in production. */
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

/** Path of this build's own pictures: the phone serves them from the root, the web build from its folder. */
export const assetsPath = env.BASE_URL === "/" ? $mConfig.assetsAppPath : $mConfig.assetsH5Path;

/** Added to the address of each of the build's own pictures. It changes with them, so browsers can cache them. */
export const picturesVersion = env.PICTURES_VERSION ? `?v=${env.PICTURES_VERSION}` : "";

/** Returns the address of a picture that the platform can change without a new version of the app. */
export const serverPicture = (file: string) =>
  `${setting(env.APP_PICTURE_HOST, webHost)}/ksrStaticWeb/images/${file}`;

/** Host of links that were written while testing. Builds for production open them on the live host. */
export const testWebHost = setting(env.APP_TEST_WEB_HOST, "");

/** Parts of the API address by which development servers are recognised; such servers offer no updates. */
export const developmentHosts = setting(env.APP_DEVELOPMENT_HOSTS, "").split(",").filter(Boolean);

/** Whether this build is for engineers, not for developers. */
export const isProduction =
  !env.DEV && Boolean(env.APP_API_HOST) && !developmentHosts.some((marker) => apiHost.includes(marker));
