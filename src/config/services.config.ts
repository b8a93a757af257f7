import { $mConfig, isProduction } from "./index.config";

/** Services outside the app: settings of the build, with stand-in pages where none is given. */
const settings = import.meta.env;
/** Engineers must not see contacts and accounts that are made up. */
const sample = (text: string) => (isProduction ? "" : text);
const standIn = (page: string) => `${$mConfig.staticUrlPath}/tvd/mh5/?page=${page}`;

export const $mServices = {
  /** The hosted chat with the customer service. */
  customerChat: {
    address: settings.APP_CHAT_ADDRESS || standIn("customerChat"),
    accessId: settings.APP_CHAT_ACCESS_ID || "00000000-0000-4000-8000-000000000000",
  },
  /** The telephone number of the customer service. */
  hotline: settings.APP_HOTLINE || "",
  /** The account for deposits paid by bank transfer: "label=value" pairs joined by commas. Builds for engineers have none unless it is set. */
  depositAccount: (
    settings.APP_DEPOSIT_ACCOUNT || sample("收款户名=测试账户,开户银行=测试银行,银行账号=0000000000")
  )
    .split(",")
    .filter(Boolean)
    .map((pair) => pair.split("="))
    .map(([label = "", value = ""]) => ({ label, value })),
  /** Its accounts in WeChat, and the platform's official account there. */
  weChat: {
    service: (settings.APP_SERVICE_WECHAT || sample("13800000091,13800000092")).split(","),
    officialAccount: settings.APP_OFFICIAL_ACCOUNT || sample("qelvan"),
  },
  /** Serves while the control configuration names no other. */
  aiChatAddress: settings.APP_AI_CHAT_ADDRESS || standIn("aiChat"),
  /** An assistant in WeChat; its web page serves phones without WeChat. */
  aiAgent: {
    miniProgramId: settings.APP_AI_AGENT_PROGRAM_ID || "",
    agentId: settings.APP_AI_AGENT_ID || "",
    address: settings.APP_AI_AGENT_ADDRESS || standIn("aiAgent"),
  },
  /** Where the customer service looks at orders. */
  backOffice: settings.APP_BACK_OFFICE_HOST || $mConfig.staticUrlPath,
  /** Where merchants order their installations. */
  merchantBackOffice: settings.APP_MERCHANT_BACK_OFFICE || standIn("merchantBackOffice"),
  /** Where engineers sign in at the door of the installer platform's customers without its plug-in. */
  partnerSignInPage: settings.APP_PARTNER_SIGN_IN_HOST
    ? `${settings.APP_PARTNER_SIGN_IN_HOST}/app/aser/dod-miniapp-web/index.html`
    : standIn("partnerSignIn"),
  /** The host of the public accounts' articles in WeChat, where lessons are written. */
  articleHost: settings.APP_ARTICLE_HOST || $mConfig.staticUrlPath,
  /** The app's entry in the national register of web services, and where anybody can look it up. */
  filing: {
    number: settings.APP_FILING_NUMBER || "",
    address: settings.APP_FILING_REGISTER || "https://beian.miit.gov.cn/",
  },
  /** The mini program that shows a questionnaire inside WeChat. */
  surveyProgramId: settings.APP_SURVEY_PROGRAM_ID || "",
  /** The questionnaire on which service providers for further cities sign up. */
  recruitSurvey: settings.APP_RECRUIT_SURVEY || standIn("recruitSurvey"),
  /** How the app introduces itself to Baidu's map. */
  mapSource: settings.APP_MAP_SOURCE || "qlvn",
  /** "storage host=delivery host", several joined by commas. */
  deliveryHosts: (settings.APP_DELIVERY_HOSTS ?? "")
    .split(",")
    .filter(Boolean)
    .map((pair) => pair.split("=")),
};
