import type { Page } from "@playwright/test";
import { accounts, bar, button, expect, currentPage, processed, tapUntil, test } from "./app";

const dialogs = (page: Page) => currentPage(page).getByRole("dialog");
const tile = (page: Page, name: string) => page.getByRole("button", { name: new RegExp(`^${name}，`) });

/** Opens another tab and returns to the home tab. */
async function leaveAndReturn(page: Page) {
  await tapUntil(page, page.getByRole("button", { name: /消息$/ }), bar(page).filter({ hasText: "消息" }));
  await tapUntil(page, button(currentPage(page).first(), "首页"), tile(page, "待办事项"));
}

test("leads a new engineer from the home tab through registration, exam and agreement to the hall", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const mobile = accounts.withoutProfile;
  await signIn(mobile);
  await open();
  await button(page, "去入驻").tap();
  await expect(page).toHaveURL(/serviceCategory/);
  const profile = { address: "浙江省杭州市西湖区文三路 1 号", serviceCategoryList: ["1", "2"] };
  await otherSide("changeEngineer", { mobile, profile });
  await page.goBack();

  await button(page, "去学习").tap();
  await expect(page).toHaveURL(/examCourseListAndEntrance\?content=acceptOrder/);
  await otherSide("remind", { mobile, of: "examPassed" });
  await page.goBack();

  await dialogs(page).getByRole("button", { name: "查看" }).tap();
  await page.frameLocator("iframe").getByRole("button", { name: "我已阅读" }).tap();
  await tile(page, "一口价").tap();
  await expect(bar(page).filter({ hasText: "任务大厅" })).toBeVisible();
});

test("lets a newcomer leave the home tab who has signed in with the wrong account", async ({
  page,
  open,
  signIn,
}) => {
  await signIn(accounts.withoutProfile);
  await open();
  await dialogs(page).getByRole("button", { name: "退出登录" }).tap();
  await button(page, "退出").tap();
  await expect(button(page, "登录")).toBeVisible();
});

test("leads from the home tab to an urgent order in two taps", async ({ page, open, signIn, otherSide }) => {
  const mobile = accounts.provider;
  await signIn(mobile);
  await open("pages/tabBar/home/home");
  await expect(page.getByText("没有紧急事项")).toBeVisible();
  await otherSide("giveOrder", { mobile, stage: "accepted", urged: true });
  await open("pages/tabBar/home/home");
  await button(page, "紧急待处理事项 (1)").tap();
  await expect(page).toHaveURL(/emergencyList/);
});

test("keeps the tiles of the home tab in place when urgent matters and limits arrive late", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const mobile = accounts.blacklisted;
  await signIn(mobile);
  await otherSide("giveOrder", { mobile, stage: "accepted", urged: true });
  const late = ["indexEmergencyData", "queryEngineerLimitedInfo"];
  for (const operation of late) await otherSide("trouble", { operation, held: true });
  await open("pages/tabBar/home/home");
  await expect(tile(page, "待办事项")).toContainText("01");
  const place = await tile(page, "待办事项").boundingBox();
  for (const operation of late) await otherSide("callOffTrouble", { operation });
  await expect(button(page, "紧急待处理事项 (1)")).toBeVisible();
  await expect(page.getByText("目前处于天猫黑名单状态")).toBeVisible();
  expect(await tile(page, "待办事项").boundingBox()).toEqual(place);
});

test("shows on the home tab that figures could not be loaded, instead of zeros", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("trouble", { operation: "indexOrderStatisticsApi", noAnswer: true });
  await otherSide("trouble", { operation: "indexEmergencyDataApi", noAnswer: true });
  await signIn(accounts.provider);
  await open("pages/tabBar/home/home");
  await expect(page.getByText("紧急事项加载失败")).toBeVisible();
  await expect(tile(page, "待办事项")).toHaveText("-");

  const body = JSON.stringify({ success: true, data: null });
  await otherSide("trouble", { operation: "indexOrderStatisticsApi", body });
  await otherSide("trouble", { operation: "indexEmergencyDataApi", body });
  await open("pages/tabBar/home/home");
  await expect(page.getByText("紧急事项加载失败")).toBeVisible();
  await expect(tile(page, "待办事项")).toHaveText("-");
});

test("shows on the home tab that limits could not be loaded, instead of reporting none", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await otherSide("trouble", { operation: "queryEngineerLimitedInfoApi", noAnswer: true });
  await signIn(accounts.provider);
  await open("pages/tabBar/home/home");
  const retry = page.getByRole("button", { name: "接单限制加载失败" });
  await expect(retry).toBeVisible();
  await expect(page.getByText("没有紧急事项")).toBeHidden();
  await otherSide("callOffTrouble");
  await retry.tap();
  await expect(page.getByText("没有紧急事项")).toBeVisible();
});

test("loads what is missing on the home tab after a network failure when the tab is shown again", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  for (const operation of ["appEntryConfigApi", "getAccountRights"])
    await otherSide("trouble", { operation, noAnswer: true });
  await signIn(accounts.provider);
  await open("pages/tabBar/home/home");
  const shortcuts = page.getByRole("navigation", { name: "快捷入口" });
  await expect(page.getByAltText("每日签到")).toBeVisible();
  await expect(shortcuts).toBeHidden();
  await otherSide("callOffTrouble");
  await leaveAndReturn(page);
  await expect(button(shortcuts, "学习中心")).toBeVisible();
  await expect(page.getByText("当前权益：")).toBeVisible();
});

test("asks for an exam again when the home tab is shown after it was put off", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const mobile = accounts.provider;
  await otherSide("remind", { mobile, of: "exam" });
  await signIn(mobile);
  await open("pages/tabBar/home/home");
  const reloaded = page.waitForRequest(/getAppCommonConfig/);
  await button(dialogs(page), "关闭").tap();
  await processed(reloaded);
  await expect(dialogs(page)).toHaveCount(0);
  await leaveAndReturn(page);
  await expect(currentPage(page).getByRole("dialog", { name: "接单考核" })).toBeVisible();
});

test("requests the order configuration and the counts of the home tab only once at the first start", async ({
  page,
  open,
  signIn,
  sentTo,
}) => {
  await signIn();
  await page.addInitScript(() => localStorage.removeItem("orderConfig"));
  const configurations = sentTo("getOrderConfig");
  const counts = sentTo("indexOrderStatistics");
  const lastOfHome = page.waitForRequest(/getStarPoints/);
  await open();
  await expect(tile(page, "一口价")).toHaveText(/\d/);
  await processed(lastOfHome);
  await page.waitForTimeout(500);
  expect([configurations.length, counts.length]).toEqual([1, 1]);
});

test("shows all dialogs of the home tab one after the other, and none of them again", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  test.slow();
  const mobile = accounts.complete;
  const stay = async () => {};
  /** Each dialog, the button that is tapped, and what is done on the page that the button opens. */
  const day: [dialog: string, answer: string, onOpenedPage?: () => Promise<void>][] = [
    [
      "入驻引导",
      "去入驻",
      () => otherSide("changeEngineer", { mobile, profile: { address: "文三路 1 号" } }),
    ],
    [
      "天猫规则考试",
      "请参加天猫规则考试",
      () => otherSide("changeEngineer", { mobile, info: { needTakeTmallRuleExam: 0 } }),
    ],
    ["接单考核", "去考试", () => otherSide("remind", { mobile, of: "examPassed" })],
    ["高温提醒", "我知道了"],
    ["接单限制", "我知道了"],
    ["暂停接单 3 天", "我知道了"],
    [
      "异常单",
      "立即签到",
      () => otherSide("signInAtDoor", { orderNo: new URL(page.url()).searchParams.get("orderNo") }),
    ],
    ["警告提示", "查看详情", stay],
    ["协议已更新", "查看", stay],
    ["品类上新", "我再想想"],
    ["重要通知", "去填写", stay],
    ["活动", "关闭"],
    ["新师傅活动", "我知道了"],
    ["客户好评", "关闭"],
    ["服务质量周报", "前往查看", stay],
    ["打开消息通知", "暂不打开"],
    ["微信接收订单消息", "好的"],
  ];
  await page.addInitScript(() => Object.defineProperty(Notification, "permission", { get: () => "denied" }));
  await otherSide("busyDay", { mobile });
  await signIn(mobile);
  await open("pages/tabBar/home/home");
  for (const [name, answer, onOpenedPage] of day) {
    const dialog = currentPage(page).getByRole("dialog", { name });
    await expect(dialog).toBeVisible();
    await expect(dialogs(page)).toHaveCount(1);
    await dialog.getByRole("button", { name: answer }).tap();
    if (!onOpenedPage) continue;
    await expect(page).not.toHaveURL(/home\/home/);
    await onOpenedPage();
    await page.goBack();
  }

  const looked = page.waitForRequest(/queryPendingExceptionMasks/);
  await leaveAndReturn(page);
  await processed(looked);
  await page.waitForTimeout(500);
  await expect(dialogs(page)).toHaveCount(0);
});
