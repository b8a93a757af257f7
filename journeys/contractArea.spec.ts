import { accounts, button, expect, currentPage, restart, tapUntil, test } from "./app";

test("leads from the notice on the home tab to the service streets, and saves them once although the answer is lost", async ({
  page,
  open,
  signIn,
  otherSide,
  sentTo,
}) => {
  await otherSide("announce", { mobile: accounts.complete, matter: "serviceArea" });
  await otherSide("trouble", { operation: "editServiceArea", answerLost: true });
  const saves = sentTo("editServiceArea");
  await signIn();
  await open();

  await button(page, "去填写").tap();
  await tapUntil(page, "选择服务街道", page.getByText("全选").first());
  await button(currentPage(page), "滨江区").tap();
  const binjiang = page.getByRole("region", { name: "滨江区" });
  await expect(binjiang).toBeInViewport({ ratio: 1 });
  await binjiang.getByRole("checkbox", { name: "全选滨江区" }).tap();
  await binjiang.getByRole("checkbox", { name: "浦沿街道" }).tap();

  await button(page, "保存（2）").tap();
  await expect(currentPage(page).getByText("西兴街道、长河街道")).toBeVisible();
  expect(saves).toEqual([
    expect.objectContaining({
      city: "浙江省|杭州市",
      cityCode: "1111",
      areaList: '["滨江区|西兴街道","滨江区|长河街道"]',
      skipEditAreasFlag: "1",
    }),
  ]);

  const next = await restart(page, "/");
  await expect(next.getByRole("navigation", { name: "主导航" })).toBeVisible();
  await next.waitForLoadState("networkidle");
  await expect(button(next, "去填写")).toBeHidden();
});

test("asks before leaving changed streets, and then discards the changes", async ({ page, open, signIn }) => {
  await signIn();
  await open("pages/recruit/newServiceArea202607");
  const street = page.getByRole("checkbox", { name: "清波街道" });
  await tapUntil(page, "修改", street);
  await street.tap();

  await page.goBack();
  await expect(button(page, "放弃")).toBeVisible();
  await page.goBack();
  await expect(button(page, "放弃")).toBeHidden();
  await expect(street).toBeChecked();

  await tapUntil(page, "取消", button(page, "放弃"));
  await button(page, "放弃").tap();
  await expect(currentPage(page).getByText("翠苑街道、文新街道")).toBeVisible();
  await tapUntil(page, "修改", street);
  await expect(street).not.toBeChecked();
});

test("does not report unsent streets as saved when the servers already had the same ones", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  await open("pages/recruit/expectServiceArea202607");
  await otherSide("trouble", { operation: "editServiceArea", noAnswer: true });
  await tapUntil(page, "保存（2）", page.getByText("提交失败"));
  await expect(page.getByRole("checkbox", { name: "翠苑街道" })).toBeChecked();
});

test("asks before streets of another city replace the saved ones", async ({ page, open, signIn, sentTo }) => {
  const saves = sentTo("editServiceArea");
  await signIn();
  await open("pages/recruit/expectServiceArea202607", { cityCode: "1112", city: "浙江省|宁波市" });
  await page.getByRole("checkbox", { name: /^全选/ }).first().tap();
  await page.getByRole("button", { name: /^保存/ }).tap();
  await expect(page.getByText("杭州市的服务街道会被清除", { exact: false })).toBeVisible();
  expect(saves).toHaveLength(0);
  await button(page, "更换并保存").tap();
  await expect.poll(() => saves.length).toBe(1);
});

test("does not replace streets that were saved on another page meanwhile", async ({
  page,
  openAbove,
  signIn,
  sentTo,
}) => {
  const saves = sentTo("editServiceArea");
  await signIn();
  await openAbove("expectServiceArea");
  await expect(currentPage(page).getByText("翠苑街道、文新街道")).toBeVisible();

  await openAbove("expectServiceArea202607");
  await page.getByRole("checkbox", { name: "清波街道" }).tap();
  await tapUntil(page, "保存（3）", page.getByText("设置成功"));
  const older = currentPage(page).getByText("添加区县和街道");
  await expect(older).toBeVisible();
  await tapUntil(page, "保存", page.getByText("服务区域已在别处修改，请核对后再保存"));
  await expect(currentPage(page).getByText("清波街道")).toBeVisible();
  expect(saves).toHaveLength(1);
});
