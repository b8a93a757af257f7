import type { Campaign } from "@/apis/catalogue";
import { $mAssetsPath } from "@/config/assets.config";

/** The app's own texts and pictures, by the name of the campaign. */
const descMap: Record<string, Pick<Campaign, "desc" | "image">> = {
  报价抽奖: {
    desc: "活动期间每报价一次，可获得一次抽奖次数，抽奖次数无上限。",
    image: $mAssetsPath.givePricePng,
  },
  保证金九折: { desc: "活动期间缴纳保证金，可获得九折优惠。", image: $mAssetsPath.moneyCountPng },
  邀请分红: {
    desc: "邀请师傅和商家，每验收完成1个订单，您即可获得该订单金额1%的分红奖励。",
    image: $mAssetsPath.inviteActivityPng,
  },
  家具免佣: {
    desc: "带有“免佣”标记的订单可享受不抽佣福利，目前仅限家具单。",
    image: $mAssetsPath.jiajumianyongPng,
  },
};

/** Replaces the servers' text and picture of a campaign by the app's own, if it has them. */
export const withOwnTexts = (campaign: Campaign): Campaign => ({ ...campaign, ...descMap[campaign.name] });
