import type { Campaign } from "@/apis/catalogue";
import type { RouteKey } from "@/config/routes.config";
import { campaignConfig } from "./draws";
import { frontPage } from "./frontPage";
import { dayText, daysAfter } from "./times";
import type { World } from "./world";

/**
 * Campaigns that always run. `image` is the file name of one of the app's pictures; for the first two, the app has its
 * own texts and pictures.
 */
const LASTING: (Pick<Campaign, "name" | "extraInfo"> & {
  pageName: RouteKey;
  image?: string;
  desc?: string;
})[] = [
  { name: "邀请分红", pageName: "inviteFirmAndEngineerIndex" },
  { name: "家具免佣", pageName: "task", extraInfo: { type: "grab" } },
  {
    name: "智能锁合作商招募",
    pageName: "doorLockRecruit",
    image: "recruitLock.svg",
    desc: "选择您能服务的街道，成为当地的智能锁合作商。",
  },
  {
    name: "家具服务商招募",
    pageName: "furnitureActivityIndex",
    image: "recruitFurniture.svg",
    desc: "选择您能服务的区县，承接当地的家具安装和维修。",
  },
  {
    name: "电信服务商招募",
    pageName: "dxServiceRecruitIndex",
    image: "recruitTelecom.svg",
    desc: "加入电信区域服务商，承接上门安装订单。",
  },
];

/** Returns all campaigns that are running now. */
export function campaignsIn(world: World): Campaign[] {
  if (!frontPage(world).shows.hub) return [];
  const { activityStatus, beginDate, endDate } = campaignConfig(world, "wheel");
  const today = dayText(world.now());
  const period = { startDate: daysAfter(today, -30), endDate: daysAfter(today, 60) };
  const draw = { name: "报价抽奖", pageName: "luckyDrawIndex", startDate: beginDate, endDate };
  const running = LASTING.map((campaign) => ({ ...campaign, ...period }));
  return [...(activityStatus ? [draw] : []), ...running].map((campaign) => ({
    image: "",
    desc: "",
    ...campaign,
  }));
}
