import type { Page } from "@playwright/test";
import { button, expect, field, goTo, currentPage, restart, test } from "./app";

/** A video of twelve seconds that the engineer has not watched yet. */
const COURSE = { id: "16", needStudy: "true" };

const film = (page: Page) => currentPage(page).locator("video");
const placeOf = (page: Page) => film(page).evaluate((video: HTMLVideoElement) => video.currentTime);
const drag = (page: Page, place: number) =>
  film(page).evaluate((video: HTMLVideoElement, place) => void (video.currentTime = place), place);

/** Waits until the film has reached this place. It then goes on slowly, so that it doesn't end before the next step. */
const playTo = (page: Page, place: number) =>
  film(page).evaluate(
    (video: HTMLVideoElement, place) =>
      new Promise<void>((reached) => {
        video.addEventListener("timeupdate", () => {
          if (video.currentTime < place) return;
          video.playbackRate = 0.1;
          reached();
        });
      }),
    place,
  );

async function isRead(page: Page) {
  await page.goto("/tvd/appnew/pages/school/newPeopleClassroom");
  const card = currentPage(page).getByRole("button", { name: "上门形象三步走" });
  await expect(card).toBeVisible();
  return (await card.textContent())?.includes("已学完");
}

test("counts a course as completed once its video was watched in order to the end", async ({
  page,
  open,
  signIn,
}) => {
  await signIn();
  expect(await isRead(page)).toBe(false);
  await open("pages/school/classDetail", COURSE);
  await button(page, "播放视频").tap();
  await expect.poll(() => placeOf(page)).toBeGreaterThan(0.5);

  await drag(page, 11.8);
  await expect(page.getByText("请按顺序观看")).toBeVisible();
  expect(await placeOf(page)).toBeLessThan(11);

  // Nearly at the end, the engineer may go to any place, but an exam still waits for the end.
  await playTo(page, 11.5);
  await expect(currentPage(page).getByRole("status")).toHaveText("播放到结尾，就算学完 99%");
  await expect(currentPage(page).getByText("已学完")).toBeVisible();
  expect(await isRead(page)).toBe(true);
});

test("keeps the progress of a course over an app restart and a network failure", async ({
  page,
  context,
  open,
  signIn,
}) => {
  await signIn();
  await open("pages/school/classDetail", COURSE);
  await button(page, "播放视频").tap();
  await playTo(page, 6);

  const next = await restart(page);
  await expect.poll(() => placeOf(next)).toBeGreaterThan(4);
  await button(next, "播放视频").tap();
  await context.setOffline(true);
  await expect(next.getByText("联网后会自动上报")).toBeVisible();
  await context.setOffline(false);
  await expect(currentPage(next).getByText("已学完")).toBeVisible();
  expect(await isRead(next)).toBe(true);
});

test("shows a film on the whole screen, whichever page plays it", async ({ page, open, signIn }) => {
  await signIn();
  const { width, height } = page.viewportSize() ?? {};
  for (const name of ["classDetail", "newClassDetail", "installClassDetail"]) {
    await open(`pages/school/${name}`, COURSE);
    await button(page, "全屏").tap();
    await expect.poll(() => film(page).boundingBox(), name).toEqual({ x: 0, y: 0, width, height });
    await button(page, "退出全屏").tap();
    await expect.poll(() => film(page).boundingBox(), name).not.toMatchObject({ x: 0, y: 0 });
  }
});

test("opens a beginner's course, whether it is an article or a video", async ({ page, open, signIn }) => {
  const openCourse = (name: string) => currentPage(page).getByRole("button", { name }).tap();
  await signIn();
  await open("pages/school/newPeopleClassroom");
  await openCourse("订单推送规则");
  await expect(currentPage(page).getByText("怎样收到更多订单")).toBeVisible();
  await page.goBack();
  await openCourse("上门形象三步走");
  await expect(film(page)).toBeVisible();
});

test("finds courses by brand, and tutorials by category or keyword", async ({ page, open, signIn }) => {
  const card = (name: string) => currentPage(page).getByRole("button", { name });
  await signIn();
  await open("pages/school/classroom");
  await goTo(page, card("品牌课程"), "品牌课程");
  await expect(card("天猫订单服务要求")).toBeVisible();
  await page.getByRole("tab", { name: "京东京造" }).tap();
  await expect(card("天猫订单服务要求")).toBeHidden();
  await expect(card("京东京造订单服务要求")).toContainText("464人看过");
  await goTo(page, card("京东京造订单服务要求"), "课程内容");
  await button(currentPage(page), "返回").tap();
  await expect(card("京东京造订单服务要求")).toContainText("465人看过");

  await open("pages/school/installCourse");
  await expect(card("智能锁联网和绑定")).toBeVisible();
  await card("晾衣机").tap();
  await page.getByRole("tab", { name: "维修" }).tap();
  await goTo(page, card("晾衣机照明不亮"), "教程内容");
  await button(currentPage(page), "返回").tap();
  await expect(card("晾衣机照明不亮")).toContainText("已看");

  await field(page, "搜索教程，如：智能锁").fill("火箭");
  await button(page, "搜索").tap();
  await expect(page.getByText("没有找到相关教程，为您推荐")).toBeVisible();
  await expect(card("智能锁安装步骤")).toBeVisible();
  await button(page, "取消").tap();
  await expect(card("晾衣机照明不亮")).toBeVisible();
});
