// Finds the announcements for the home tab.
import { $apis } from "@/apis";
import type { CampaignPopup } from "@/apis/catalogue/announcements";
import type { RedirectTarget } from "@/apis/records/common";
import { listOf } from "@/apis/serverList";
import { $store } from "@/store";

export async function findIndexMask() {
  const { data } = await $apis.getIndexMaskApi();
  const popups = listOf(data).filter(({ imgUrl }) => imgUrl);
  return popups.length ? { popups } : undefined;
}

/** Returns the page that a campaign opens. Campaigns have their own field names for it. */
export const targetOf = (popup: CampaignPopup): RedirectTarget => ({
  ...popup,
  pageName: popup.page,
  query: { ...popup.params, routeName: popup.page },
});

let tips: ReturnType<typeof $apis.getAccountTipConfigs> | undefined;
/** Loads the account's tips. Two announcements need them at the same time and share one request. */
const accountTips = () => (tips ??= $apis.getAccountTipConfigs().finally(() => (tips = undefined)));

export async function findUserProtocolHint() {
  const { data } = await accountTips();
  return String(data?.agree) === "1" ? undefined : {};
}

export async function findNewCategory() {
  const { data } = await accountTips();
  return data?.showNewCategory ? { cateName: data.showNewCategory } : undefined;
}

type CampaignHint = "marchInviteHint" | "customerFiveShareHint";

/** Returns whether a hint is due, as `{}` or undefined. The running campaigns in the store contain both hints. */
const findHint = (hint: CampaignHint) => ($store.state.activityValidObj[hint] ? {} : undefined);
export const findActivityNewPeople = () => findHint("marchInviteHint");
export const findGoodEvalHint = () => findHint("customerFiveShareHint");

export function dismissHint(hint: CampaignHint) {
  $store.commit("SET_ACTIVITYVALIDOBJ", { ...$store.state.activityValidObj, [hint]: 0 });
}

/** A web page asks for this dialog through the store. */
export const findMiniProgramPic = () =>
  $store.state.miniProgramShow ? { title: $store.state.miniProgramShow } : undefined;
