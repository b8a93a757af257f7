const PAGE = encodeURIComponent("/pages/activityPages/luckyDraw/luckyDrawIndex");
const START = `/pages/index/index?appRedirectUrl=${PAGE}`;

/** Returns the texts and pictures to share a win. The link opens the prize wheel. */
export const prizeShareInfo = (prize: string) => ({
  url: `/tvd/appnew${START}`,
  smallRoutineUrl: START,
  title: "幸运大转盘，报价得奖励",
  desc: `我在Qelvano的幸运大转盘活动中，抽中了${prize}，快来参加吧!`,
  imageUrl: "/tvd/appnew/static/imgs/shareImage_big_2.png",
  wxImageUrl: "/tvd/appnew/static/imgs/shareImage_small_2.png",
});
