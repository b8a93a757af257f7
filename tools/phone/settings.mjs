// The environment variables that a phone build needs. Without them it would show sample contacts and sample pages.

const ADDRESSES = ["APP_API_HOST", "APP_WEB_HOST"];

export const RELEASE_SETTINGS = [
  ...ADDRESSES,
  "APP_MINI_PROGRAM_ID",
  "APP_HOTLINE",
  "APP_SERVICE_WECHAT",
  "APP_OFFICIAL_ACCOUNT",
  "APP_CHAT_ADDRESS",
  "APP_CHAT_ACCESS_ID",
  "APP_AI_CHAT_ADDRESS",
  "APP_AI_AGENT_ADDRESS",
  "APP_MERCHANT_BACK_OFFICE",
  "APP_PARTNER_SIGN_IN_HOST",
  "APP_INSTALLER_HOST",
  "APP_RECRUIT_SURVEY",
  "APP_DEPOSIT_ACCOUNT",
  "APP_FILING_NUMBER",
];

/** Returns whether the app is built for a local platform: such addresses begin with "http:". */
export const isForLocalPlatform = (environment) =>
  ADDRESSES.some((name) => environment[name]?.startsWith("http:"));

/** Returns the missing variables. A build for a local platform needs only two. */
export const missingSettings = (environment) =>
  (isForLocalPlatform(environment) ? ADDRESSES : RELEASE_SETTINGS).filter((name) => !environment[name]);
