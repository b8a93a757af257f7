import type { EntryItem, RedirectQuery } from "@/apis/records/common";
import {
  getLinkToMh5,
  goLoginPageByIsCustomer,
  goOtherPage,
  onClickBannerSkip,
  useH5CustomerService,
} from "@/common/utils";
import type { RouteKey } from "@/config/routes.config";
import { throttle } from "@/kit";
import { $store } from "@/store";
import { frontendSetPoint } from "@/utils/frontendSetPoint";

const webPage = (page: string, query?: RedirectQuery) => () =>
  onClickBannerSkip({ link: getLinkToMh5({ page }), query });

/** Destinations that are no page of the app, or have another name than their page. */
const places = {
  contactCustomerService: () => useH5CustomerService(),
  depositIndex: () => goOtherPage({ path: "myDeposit" }),
  vip: webPage("vip", { title: "会员" }),
  pointStoreIndex: webPage("pointStoreIndex", { title: "积分商城", hasTitle: true }),
  contractCategory: webPage("contractCategory"),
  servicePoint: webPage("servicePoint", { title: "信用分" }),
  myMedal() {
    const { userInfo } = $store.state.appCommonConfig;
    if (userInfo) $store.commit("SET_APPCOMMONCONFIG_ADD", { userInfo: { ...userInfo, hasNewMedal: 0 } });
    webPage("myMedal", { color: "#171D4C" })();
  },
};

export type Place = keyof typeof places | RouteKey;

/** For this many ms after a tap, further taps on the tab are ignored. */
export const TAP_MS = 1000;
const NOTE = { type: "userTabBarClick", remark: "我的页面点击" };

const isNamed = (place: Place): place is keyof typeof places => Object.hasOwn(places, place);

/** Opens a destination. Guests are asked to sign in first, except for the settings. */
export const goPage = (place: Place) =>
  throttle(() => {
    if (place !== "setting" && goLoginPageByIsCustomer()) return;
    frontendSetPoint({ ...NOTE, pointData: { type: place } });
    if (isNamed(place)) places[place]();
    else goOtherPage({ path: place });
  }, TAP_MS);

/** Opens an entry that the back office has put on the tab. */
export function jumpPage(entry: Omit<EntryItem, "query"> & { query?: RedirectQuery | "" }) {
  if (goLoginPageByIsCustomer()) return;
  const { name, pageName, query, link } = entry;
  const pointsData = { ...NOTE, pointData: { title: name, path: pageName, query, link } };
  throttle(() => onClickBannerSkip({ ...entry, pointsData }), TAP_MS);
}
