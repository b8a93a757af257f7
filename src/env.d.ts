/// <reference types="vite/client" />

interface ImportMetaEnv {
  /** A hash of the folder `static`, set by the build. */
  readonly PICTURES_VERSION?: string;
  /** Host of the platform's API. Without this setting the app uses the local platform. */
  readonly APP_API_HOST?: string;
  readonly APP_MAIN_API_HOST?: string;
  readonly APP_WEB_HOST?: string;
  readonly APP_DEV_WEB_HOST?: string;
  readonly APP_TEST_WEB_HOST?: string;
  readonly APP_PICTURE_HOST?: string;
  /** Parts of the names of API hosts that are used for development, separated by commas. */
  readonly APP_DEVELOPMENT_HOSTS?: string;
  /** WeChat's id of the platform's mini program. */
  readonly APP_MINI_PROGRAM_ID?: string;
  readonly APP_SERVICE_PHONE?: string;
  readonly APP_VERSION?: string;
  /** Address pattern of map pictures in GCJ-02, as "https://.../{z}/{x}/{y}.png". */
  readonly APP_MAP_TILES?: string;

  // Services outside the app, see config/services.config.ts and config/openOtherApp.ts.
  readonly APP_CHAT_ADDRESS?: string;
  readonly APP_CHAT_ACCESS_ID?: string;
  readonly APP_AI_CHAT_ADDRESS?: string;
  readonly APP_AI_AGENT_PROGRAM_ID?: string;
  readonly APP_AI_AGENT_ID?: string;
  readonly APP_AI_AGENT_ADDRESS?: string;
  readonly APP_BACK_OFFICE_HOST?: string;
  readonly APP_MERCHANT_BACK_OFFICE?: string;
  readonly APP_PARTNER_SIGN_IN_HOST?: string;
  readonly APP_HOTLINE?: string;
  /** The account for deposits, such as "收款户名=...,开户银行=...,银行账号=...". */
  readonly APP_DEPOSIT_ACCOUNT?: string;
  /** The two WeChat accounts of the customer service, separated by a comma. */
  readonly APP_SERVICE_WECHAT?: string;
  readonly APP_OFFICIAL_ACCOUNT?: string;
  readonly APP_ARTICLE_HOST?: string;
  readonly APP_SURVEY_PROGRAM_ID?: string;
  readonly APP_RECRUIT_SURVEY?: string;
  readonly APP_FILING_NUMBER?: string;
  readonly APP_FILING_REGISTER?: string;
  readonly APP_MAP_SOURCE?: string;
  readonly APP_DELIVERY_HOSTS?: string;
  readonly APP_INSTALLER_HOST?: string;
  readonly APP_INSTALLER_NEW_DOWNLOAD?: string;
  readonly APP_INSTALLER_DOWNLOAD?: string;
  readonly APP_AMAP_DOWNLOAD?: string;
  readonly APP_BAIDU_MAP_DOWNLOAD?: string;

  // Values for the developers' page, see pages/test/samples.ts.
  readonly APP_TEST_MOBILE?: string;
  readonly APP_TEST_KERNEL_PACKAGE?: string;
  readonly APP_TEST_APP_PACKAGE?: string;
  readonly APP_TEST_SURVEY_ADDRESS?: string;
  readonly APP_TEST_DOOR_SIGN_IN?: string;
  readonly APP_TEST_BACK_OFFICE_ORDER?: string;
}

/** The names of all fields that have the type `Flag`. `tools/flagNames.ts` finds them. */
declare module "virtual:flag-names" {
  const names: readonly string[];
  export default names;
}
