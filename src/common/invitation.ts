const PICTURES = "/tvd/appnew/static/imgs/";

/** Returns the web page on which others register with this code, and its address in the mini program. */
export function invitationLinks(page: "inviteEngineer" | "inviteFirm", inviteCode = "") {
  const path = `/pages/activityPages/inviteFirmAndEngineer/${page}?inviteCode=${inviteCode}`;
  return {
    url: `/tvd/appnew${path}`,
    smallRoutineUrl: `/pages/index/index?ignoreToken=true&appRedirectUrl=${encodeURIComponent(path)}`,
  };
}

const pictures = (large = "icon_invite_bg.png", small = large) => ({
  imageUrl: PICTURES + large,
  wxImageUrl: PICTURES + small,
});

/** Returns what is shared to invite engineers. Campaigns can pass their own pictures, a large and a small one. */
export const engineerInvitation = (inviteCode?: string, ...own: Parameters<typeof pictures>) => ({
  title: "Qelvano招募师傅啦！海量订单等你接，月入过万不是梦！",
  desc: "上Qelvano接单，收入更高有保障",
  ...invitationLinks("inviteEngineer", inviteCode),
  ...pictures(...own),
});

export const firmInvitation = (inviteCode?: string) => ({
  title: "Qelvano安装平台，好师傅轻松找",
  desc: "全国99.5%覆盖率，售后服务无忧",
  ...invitationLinks("inviteFirm", inviteCode),
  ...pictures(),
});
