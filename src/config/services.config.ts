// Services outside the app. Their addresses are settings of the build; where one is not set, a stand-in page is used.
import { $mConfig, isProduction } from "./index.config";

const settings = import.meta.env;
/** Returns an invented contact or account, but nothing in builds for engineers, who must not see it. */
const sample = (text: string) => (isProduction ? "" : text);
const standIn = (page: string) => `${$mConfig.staticUrlPath}/tvd/mh5/?page=${page}`;

export const $mServices = {
  /** The hosted chat with customer service. */
  customerChat: {
    address: settings.APP_CHAT_ADDRESS || standIn("customerChat"),
    accessId: settings.APP_CHAT_ACCESS_ID || "00000000-0000-4000-8000-000000000000",
  },
  /** The telephone number of customer service. */
  hotline: settings.APP_HOTLINE || "",
  /**
   * The account for deposits paid by bank transfer, as "label=value" pairs separated by commas. Builds for engineers
   * have none unless it is set.
   */
  depositAccount: (
    settings.APP_DEPOSIT_ACCOUNT || sample("收款户名=测试账户,开户银行=测试银行,银行账号=0000000000")
  )
    .split(",")
    .filter(Boolean)
    .map((pair) => pair.split("="))
    .map(([label = "", value = ""]) => ({ label, value })),
  /** WeChat accounts of customer service, and the platform's official account in WeChat. */
  weChat: {
    service: (settings.APP_SERVICE_WECHAT || sample("13800000091,13800000092")).split(","),
    officialAccount: settings.APP_OFFICIAL_ACCOUNT || sample("qelvan"),
  },
  /** Address of the AI chat. Used unless the control configuration contains another one. */
  aiChatAddress: settings.APP_AI_CHAT_ADDRESS || standIn("aiChat"),
  /** An assistant in WeChat, with a web page for phones without WeChat. */
  aiAgent: {
    miniProgramId: settings.APP_AI_AGENT_PROGRAM_ID || "",
    agentId: settings.APP_AI_AGENT_ID || "",
    address: settings.APP_AI_AGENT_ADDRESS || standIn("aiAgent"),
  },
  /** Host of the web pages on which customer service looks at orders. */
  backOffice: settings.APP_BACK_OFFICE_HOST || $mConfig.staticUrlPath,
  /** Address of the web page on which merchants order installations. */
  merchantBackOffice: settings.APP_MERCHANT_BACK_OFFICE || standIn("merchantBackOffice"),
  /** The web page for signing in at the door of the partner platform's customers, for phones without its plug-in. */
  partnerSignInPage: settings.APP_PARTNER_SIGN_IN_HOST
    ? `${settings.APP_PARTNER_SIGN_IN_HOST}/app/aser/dod-miniapp-web/index.html`
    : standIn("partnerSignIn"),
  /** Host of the WeChat articles in which lessons are published. */
  articleHost: settings.APP_ARTICLE_HOST || $mConfig.staticUrlPath,
  /** The app's entry in the national register of web services, and the address of that register. */
  filing: {
    number: settings.APP_FILING_NUMBER || "",
    address: settings.APP_FILING_REGISTER || "https://beian.miit.gov.cn/",
  },
  /** The mini program that shows a questionnaire inside WeChat. */
  surveyProgramId: settings.APP_SURVEY_PROGRAM_ID || "",
  /** The questionnaire with which service providers sign up for further cities. */
  recruitSurvey: settings.APP_RECRUIT_SURVEY || standIn("recruitSurvey"),
  /** The name by which Baidu's map identifies this app. */
  mapSource: settings.APP_MAP_SOURCE || "qlvn",
  /** For faster downloads: pairs of "storage host=delivery host", separated by commas. */
  deliveryHosts: (settings.APP_DELIVERY_HOSTS ?? "")
    .split(",")
    .filter(Boolean)
    .map((pair) => pair.split("=")),
};
