import type { Banner } from "@/apis/records/common";
import { listOf } from "@/apis/serverList";
import { NEW_H5_PAGE_MAP } from "@/config/map/webVersions";
import { state } from "./state";

type BannerPlace = "home" | "message" | "user";

/** Values that are calculated from the state whenever they are read, so they are always current. */
export const getters = {
  /** Whether the app uses the production servers. */
  get isSaas(): boolean {
    return !state.urlPath || state.urlPath.includes(state.proUrl);
  },
  get isCustomerLogin(): boolean {
    return state.istourist;
  },
  /** The banners of each place, with the picture for that place in `pic`. */
  get handleBannerList(): Record<BannerPlace, (Banner & { pic: string })[]> {
    const banners = listOf(state.bannerList);
    const at = (place: BannerPlace) =>
      banners.flatMap((banner) => (banner[place] ? [{ ...banner, pic: banner[place] }] : []));
    return { home: at("home"), message: at("message"), user: at("user") };
  },
  get getHintUpdateX5CoreTimeInterval(): number {
    return Date.now() - state.updateX5CoreHintDate;
  },
  /** The pages that have a web version, by page file name. */
  get getNewH5PageMap() {
    const fromServer = state.newVersionPageListConfig;
    return Object.keys(fromServer).length ? fromServer : NEW_H5_PAGE_MAP;
  },
  /** Whether pages are replaced by their web versions. Engineers who may not choose always get the web versions. */
  get isUseNewH5ExchangePage(): boolean {
    return state.appCommonConfig.userInfo?.couldSelfControlPageVersion ? state.useNewVersionPageFlag : true;
  },
};
