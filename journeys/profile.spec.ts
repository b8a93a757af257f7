import type { Page } from "@playwright/test";
import { accounts, bar, button, expect, field, goTo, currentPage, tapUntil, test } from "./app";
import { choosePhotos } from "./forms";

const switchFor = (page: Page, name: string) => currentPage(page).getByRole("switch", { name });
/** A row in the list of the engineer's data. */
const row = (page: Page, title: string) => currentPage(page).getByRole("button", { name: title });

test("warns a dispatcher that the whole outlet stops taking orders, and shows the switch correctly afterwards", async ({
  page,
  open,
  signIn,
  sentTo,
}) => {
  const flips = sentTo("teamVacation");
  const stopped = switchFor(page, "停止接单");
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

test("stops taking orders once after a double tap, and keeps the switch right when answers are lost", async ({
  page,
  open,
  signIn,
  otherSide,
  sentTo,
}) => {
  const flips = sentTo("teamVacation");
  const stopped = switchFor(page, "停止接单");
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

test("shows changes of the engineer's data on every page with that data", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/user/userInfo");

  await choosePhotos(page, ["me"], () => button(page, "更换头像").tap());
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

test("keeps the fixed-price mode on when the request to end it fails", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const isOn = switchFor(page, "一口价模式");
  await signIn();
  await open("pages/user/data");
  await otherSide("trouble", { operation: "editServiceBaseInfo", noAnswer: true, times: 1 });
  await isOn.tap();
  await expect(page.getByText(/网络/)).toBeVisible();
  await expect(isOn).toBeChecked();
  await isOn.tap();
  await expect(isOn).not.toBeChecked();
});

test("shows the fixed-price mode as it is on the servers", async ({
  page,
  open,
  signIn,
  otherSide,
  sentTo,
}) => {
  const saves = sentTo("editServiceBaseInfo");
  const isOn = switchFor(page, "一口价模式");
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

test("keeps the categories that the engineer already serves, however late or badly they load", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  const loseSaved = () => otherSide("trouble", { operation: "getServiceBaseInfo", noAnswer: true, times: 1 });
  const category = (name: string) => currentPage(page).getByRole("checkbox", { name, exact: true });
  const chosen = currentPage(page).getByRole("checkbox", { checked: true });
  const isOffered = (name: string) =>
    expect(currentPage(page).getByRole("button", { name, exact: true })).toBeVisible();
  await signIn();
  await otherSide("trouble", { operation: "getServiceBaseInfo", held: true, times: 1 });
  await open("pages/user/serviceCategory");
  await category("浴霸").tap();
  await expect(chosen).toHaveText(["浴霸"]);
  await otherSide("callOffTrouble");
  await expect(chosen).toHaveText(["智能锁", "窗帘", "晾衣机", "灯具", "卫浴", "浴霸"]);

  await loseSaved();
  await page.reload();
  await expect(button(page, "您已选的品类加载失败，点此重试")).toBeVisible();
  await category("浴霸").tap();
  await loseSaved();
  await button(page, "下一步").tap();
  await expect(page.locator(".kit-messages .toast")).toBeVisible();
  await goTo(page, button(page, "下一步"), "选择技能");
  for (const name of ["智能锁", "卫浴", "浴霸"]) await isOffered(name);
});

test("leads from a grab that needs the service promise to its form", async ({ page, open, signIn }) => {
  await signIn();
  await open("pages/user/data");
  await switchFor(page, "一口价模式").tap();
  await expect(switchFor(page, "一口价模式")).not.toBeChecked();
  await open("pages/order/task", { type: "grab" });
  await currentPage(page).getByText("去抢单").first().tap();
  await expect(currentPage(page).getByText("去完善")).toBeVisible();
  await page.getByRole("button", { name: /^立即抢单/ }).tap();
  await goTo(page, button(page, "去填写"), "填写服务承诺");
});
