import { button, expect, field, goTo, currentPage, tapUntil, test } from "./app";

test("counts a notice of the school as read and liked once", async ({ page, open, signIn }) => {
  await signIn();
  await open("pages/school/school");
  const card = currentPage(page).getByRole("button", { name: /天猫订单：先看物流/ });
  await expect(card).toContainText(/3102人看过\s*388人点赞/);
  await goTo(page, card, "通知内容");

  const like = currentPage(page).getByRole("button", { name: "点赞" });
  await like.dblclick();
  await expect(like).toHaveText("389");
  await page.goBack();
  await expect(card).toContainText(/3103人看过\s*389人点赞/);

  // After a reload, the numbers of readers and likes come from the servers.
  await page.reload();
  await expect(card).toContainText(/3103人看过\s*389人点赞/);
});

test("says on the school's page that there is no live broadcast soon", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  const body = JSON.stringify({ success: true, data: null });
  await otherSide("trouble", { operation: "queryCurrentLiveInfo", body });
  await open("pages/school/school");
  await expect(page.getByText("近期没有直播")).toBeVisible();
});

test("finds lessons by a keyword, plays a video in the list of results, and loads no pictures of other websites", async ({
  page,
  open,
  signIn,
  sentTo,
}) => {
  const readings = sentTo("setAsRead");
  await signIn();
  await open("pages/course/courseIndex");
  await goTo(page, button(page, "搜索"), "搜索");
  await field(page, "请输入搜索关键词").fill("锁");
  const found = currentPage(page).getByRole("button");
  const lock = found.filter({ hasText: "智能锁安装全过程" });
  await tapUntil(page, button(currentPage(page), "搜索"), lock);
  await lock.tap();
  const film = page.locator("video");
  await button(page, "播放视频").tap();
  await expect.poll(() => film.evaluate((video: HTMLVideoElement) => video.currentTime)).toBeGreaterThan(0);
  await button(page, "退出全屏").tap();
  await expect(film).toHaveCount(0);

  await goTo(page, found.filter({ hasText: "测量图解" }), "图文教程");
  const picture = currentPage(page).getByRole("img", { name: "教程图片" });
  await expect.poll(() => picture.evaluate((img: HTMLImageElement) => img.naturalWidth)).toBeGreaterThan(0);
  expect(readings.map(({ courseId }) => courseId)).toEqual(["4010", "1011"]);

  const strangers: string[] = [];
  page.on("request", (request) => request.url().includes("stranger") && strangers.push(request.url()));
  await open("pages/course/courseImage", { url: "https://stranger.example/a.png" });
  await expect(page.getByText("图片来自其他网站")).toBeVisible();
  expect(strangers.filter((url) => url.startsWith("https://stranger"))).toEqual([]);
});
