/** What the platform announces over the home tab, each at most once in a life of that page. */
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

/** A campaign names its page and parameters in fields of their own. */
export const targetOf = (popup: CampaignPopup): RedirectTarget => ({
  ...popup,
  pageName: popup.page,
  query: { ...popup.params, routeName: popup.page },
});

let tips: ReturnType<typeof $apis.getAccountTipConfigs> | undefined;
/** Two announcements come with one answer, and are looked for together. */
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

/** These two come with the running campaigns, which the store holds by then. */
const findHint = (hint: CampaignHint) => ($store.state.activityValidObj[hint] ? {} : undefined);
export const findActivityNewPeople = () => findHint("marchInviteHint");
export const findGoodEvalHint = () => findHint("customerFiveShareHint");

export function putAway(hint: CampaignHint) {
  $store.commit("SET_ACTIVITYVALIDOBJ", { ...$store.state.activityValidObj, [hint]: 0 });
}

/** A web page asks for it through the store. */
export const findMiniProgramPic = () =>
  $store.state.miniProgramShow ? { title: $store.state.miniProgramShow } : undefined;
