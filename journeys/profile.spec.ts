import type { Page } from "@playwright/test";
import { accounts, bar, button, expect, field, goTo, currentPage, tapUntil, test } from "./app";
import { handPhotos } from "./forms";

const theSwitch = (page: Page, name: string) => currentPage(page).getByRole("switch", { name });
/** A row of a page that lists what is known of the engineer. */
const row = (page: Page, title: string) => currentPage(page).getByRole("button", { name: title });

test("a dispatcher who stops taking orders stops the outlet, is told so before and sees it afterwards", async ({
  page,
  open,
  signIn,
  sentTo,
}) => {
  const flips = sentTo("teamVacation");
  const stopped = theSwitch(page, "停止接单");
  await signIn("13800000011");
  await open("pages/user/userInfo", { currentKey: "service" });
  await stopped.tap();
  await expect(page.getByText(/建国家电服务部/)).toBeVisible();
  await button(page, "取消").tap();
  await expect(stopped).not.toBeChecked();
  expect(flips).toHaveLength(0);
  await stopped.tap();
  await button(page, "停止接单").tap();
  await expect(stopped).toBeChecked();
  await stopped.tap();
  await expect(stopped).not.toBeChecked();
  expect(flips).toHaveLength(2);
});

test("whoever stops taking orders gets none, however the switch was tapped and whatever became of the answer", async ({
  page,
  open,
  signIn,
  otherSide,
  sentTo,
}) => {
  const flips = sentTo("teamVacation");
  const stopped = theSwitch(page, "停止接单");
  await signIn();
  await open("pages/user/userInfo", { currentKey: "service" });
  await otherSide("trouble", { operation: "teamVacation", answerLost: true, times: 1 });
  await stopped.evaluate((input: HTMLElement) => {
    input.click();
    input.click();
  });
  await button(page, "停止接单").tap();
  await expect(stopped).toBeChecked();
  expect(flips).toHaveLength(1);

  await otherSide("trouble", { operation: "teamVacation", noAnswer: true, times: 1 });
  await stopped.tap();
  await expect(page.getByText(/网络/)).toBeVisible();
  await expect(stopped).toBeChecked();

  await open("pages/order/task", { type: "grab" });
  await currentPage(page).getByText("去抢单").first().tap();
  const question = page.getByRole("dialog", { name: "您正在休假中" });
  await question.getByRole("button", { name: "结束休假" }).tap();
  await expect(question).toBeHidden();
  await open("pages/user/userInfo", { currentKey: "service" });
  await expect(stopped).not.toBeChecked();
});

test("what an engineer changes about himself shows wherever it is read", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/user/userInfo");

  await handPhotos(page, ["me"], () => button(page, "更换头像").tap());
  const avatar = new RegExp(`userImage/${accounts.complete}/`);
  await expect(button(page, "更换头像").getByRole("presentation")).toHaveAttribute("src", avatar);

  await goTo(page, row(page, "紧急联系人"), "紧急联系人");
  await button(page, "确认提交").tap();
  await expect(page.getByText("手机号不能为空").first()).toBeVisible();
  await field(page, "请输入手机号码").fill("13900001234");
  await otherSide("trouble", { operation: "changeUrgentMobile", answerLost: true, times: 1 });
  await button(page, "确认提交").tap();
  await expect(bar(page).last()).toHaveText("个人信息");
  await expect(row(page, "紧急联系人")).toContainText("13900001234");

  await page.getByRole("tab", { name: "服务信息" }).tap();
  await row(page, "接单范围").tap();
  await page.getByText("10公里").tap();
  await otherSide("trouble", { operation: "editServiceBaseInfo", answerLost: true, times: 1 });
  await button(page, "确定").tap();
  await expect(row(page, "接单范围")).toContainText("10公里");
  await open("pages/user/data");
  await expect(row(page, "接单范围")).toContainText("10公里");
});

test("the fixed-price mode stays on when the request to end it is lost", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const isOn = theSwitch(page, "一口价模式");
  await signIn();
  await open("pages/user/data");
  await otherSide("trouble", { operation: "editServiceBaseInfo", noAnswer: true, times: 1 });
  await isOn.tap();
  await expect(page.getByText(/网络/)).toBeVisible();
  await expect(isOn).toBeChecked();
  await isOn.tap();
  await expect(isOn).not.toBeChecked();
});

test("the fixed-price mode stands as the servers have it", async ({
  page,
  open,
  signIn,
  otherSide,
  sentTo,
}) => {
  const saves = sentTo("editServiceBaseInfo");
  const isOn = theSwitch(page, "一口价模式");
  await signIn();
  await open("pages/user/data");
  await expect(isOn).toBeChecked();
  await otherSide("trouble", { operation: "getServiceBaseInfo", noAnswer: true, times: 1 });
  await isOn.tap();
  await expect(isOn).not.toBeChecked();
  expect(saves.at(-1)).toMatchObject({ keyword: "isCareFreeService", value: "0" });
  const { length } = saves;
  await tapUntil(page, isOn, button(page, "下一步"));
  await page.goBack();
  await expect(isOn).not.toBeChecked();
  expect(saves).toHaveLength(length);
});

test("categories can be chosen on a bad line, but never in place of ones that have not arrived yet", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const chosen = currentPage(page).getByRole("checkbox", { checked: true });
  const choose = (name: string) => currentPage(page).getByRole("checkbox", { name, exact: true }).tap();
  await signIn();
  await otherSide("trouble", { operation: "getServiceBaseInfo", delayMs: 4000, times: 1 });
  await open("pages/user/serviceCategory");
  await choose("浴霸");
  await button(page, "下一步").tap();
  await expect(page.getByText("正在加载您已选的品类，请稍候")).toBeVisible();
  await expect(chosen).toHaveText(["智能锁", "窗帘", "晾衣机", "灯具", "卫浴"]);

  await otherSide("trouble", { operation: "getServiceBaseInfo", noAnswer: true, times: 1 });
  await page.reload();
  await expect(button(page, "您已选的品类加载失败，点此重试")).toBeVisible();
  await choose("浴霸");
  await goTo(page, button(page, "下一步"), "选择技能");
  await expect(currentPage(page).getByRole("button", { name: "浴霸" })).toBeVisible();
});

test("a grab that is refused for want of the service promise leads there", async ({ page, open, signIn }) => {
  await signIn();
  await open("pages/user/data");
  await theSwitch(page, "一口价模式").tap();
  await expect(theSwitch(page, "一口价模式")).not.toBeChecked();
  await open("pages/order/task", { type: "grab" });
  await currentPage(page).getByText("去抢单").first().tap();
  await expect(currentPage(page).getByText("去完善")).toBeVisible();
  await page.getByRole("button", { name: /^立即抢单/ }).tap();
  await goTo(page, button(page, "去填写"), "填写服务承诺");
});
