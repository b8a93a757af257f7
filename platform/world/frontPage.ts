import type { RunningCampaigns } from "@/apis/catalogue/frontPage";
import type { Banner, EntryItem, RedirectTarget } from "@/apis/records/common";
import { slice } from "./slice";
import type { World } from "./world";

interface HomeNotice extends RedirectTarget {
  content: string;
  /** Address of the web page that the notice opens. */
  webView?: string;
}

/** What the back office publishes on the tabs, mostly on the home tab. Pictures are file names of the app's own. */
interface FrontPage {
  notices: HomeNotice[];
  /** Each banner has a picture for every tab that shows it. */
  banners: Banner[];
  /** Banners by theme. Each theme has a page that asks for them. */
  themes: Record<string, Banner[]>;
  shortcuts: EntryItem[];
  /** The picture at the bottom of the home tab. */
  campaign: RedirectTarget & { imgUrl: string };
  /** Which parts are published. `hub` is the list of all campaigns. */
  shows: Record<"notices" | "banners" | "shortcuts" | "campaign" | "hub", boolean>;
  /** Running campaigns, including those that the home tab doesn't show. */
  running: RunningCampaigns;
}

export const frontPage = slice<World, FrontPage>(() => ({
  notices: [
    { content: "Qelvano工程师服务协议已更新，请各位师傅查看", pageName: "notifyDetail", query: { id: 26 } },
    { content: "端午节期间提现到账顺延一天" },
    { content: "自动报价上线：系统按您的单价抢先报价", pageName: "autoOffer" },
  ],
  banners: [
    { home: "homeBannerDefault.svg", title: "好师傅，接好单", pageName: "task", query: { type: "grab" } },
    {
      home: "inviteActivity.svg",
      message: "inviteActivity.svg",
      title: "邀请分红",
      pageName: "inviteFirmAndEngineerIndex",
    },
    { user: "user_banner_practice.svg", title: "实操视频", pageName: "installCourse" },
  ],
  themes: {
    招募: [
      { home: "recruitProject.svg", title: "2026工程师傅招募", pageName: "projectRecruitIndex" },
      { home: "recruitCity.svg", title: "城市服务商全国招募", pageName: "recruitIndex" },
      { home: "recruitCity.svg", title: "已报名？提交服务商申请", pageName: "recruitApply" },
      { home: "recruitLock.svg", title: "智能锁合作商招募", pageName: "doorLockRecruit" },
      { home: "recruitFurniture.svg", title: "家具服务商招募", pageName: "furnitureActivityIndex" },
      { home: "recruitTelecom.svg", title: "电信服务商招募", pageName: "dxServiceRecruitIndex" },
    ],
  },
  shortcuts: [
    { name: "学习中心", pic: "home_school.svg", pageName: "examCourseListAndEntrance" },
    { name: "配件商城", pic: "home_part.svg", pageName: "partsShoppingIndex" },
    { name: "邀请好友", pic: "home_invite.svg", pageName: "invite", cornerMark: "有奖" },
    { name: "Brelo会员", pic: "vipCenter_icon.svg" },
    { name: "全部功能", pic: "classCategory.svg", pageName: "userAllFunction" },
  ],
  campaign: { imgUrl: "user_banner_openVip.svg", title: "开通年卡会员", pageName: "payVip" },
  shows: { notices: true, banners: true, shortcuts: true, campaign: false, hub: true },
  running: {},
}));
