import { accounts, button, expect, field, goTo, currentPage, onCurrentPage, tapUntil, test } from "./app";

interface Application {
  programme: string;
  status: string;
  content: { areas: string[] };
}

test("applies for a partnership once although the answer is lost, and lists the application in the records", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  await signIn();
  await open("pages/activityPages/allActivity/allActivityPage");
  await button(page, "智能锁合作商招募").tap();
  await goTo(page, button(page, "查看详情"), "合作商招募");
  const apply = button(page, "立即申请");
  await apply.tap();
  await expect(page.getByText("请选择服务区域!")).toBeVisible();

  await tapUntil(page, "选择区县和街道", button(page, "浙江省"));
  for (const name of ["浙江省", "杭州市", "西湖区", "北山街道", "灵隐街道", "翠苑街道"]) {
    await button(page, name).tap();
  }
  await button(page.getByRole("dialog"), "确定").tap();
  await button(page, "删除灵隐街道").tap();
  await otherSide("trouble", { operation: "cityPartnerApply", answerLost: true, times: 1 });
  await apply.tap();
  await expect(page.getByText("申请已提交")).toBeVisible();
  const { [accounts.complete]: all } = await readPlatform<Record<string, Application[]>>("applications");
  expect(all.filter(({ status }) => status === "审核中")).toMatchObject([
    {
      programme: "lock",
      content: { areas: ["浙江省|杭州市|西湖区|北山街道", "浙江省|杭州市|西湖区|翠苑街道"] },
    },
  ]);

  await goTo(page, button(page, "申请记录"), "合作商招募申请记录");
  await expect(currentPage(page).getByText("审核进度： 审核中", { exact: true })).toBeVisible();
});

test("opens the page of a growth task, and counts the task when the engineer returns", async ({
  page,
  open,
  signIn,
}) => {
  await signIn(accounts.withoutProfile);
  await open("pages/userGrowthInfo/growthValue");
  await expect(page.getByText("成长值 0 / 200")).toBeVisible();
  const task = currentPage(page).getByRole("listitem").filter({ hasText: "设置紧急联系人" });
  await goTo(page, button(task, "去完成"), "紧急联系人");
  await field(page, "请输入手机号码").fill("13900001234");
  await goTo(page, button(page, "确认提交"), "成长值");
  await expect(page.getByText("成长值 10 / 200")).toBeVisible();
  await goTo(page, onCurrentPage(page, button(page, "全部任务")), "成长值详情");
  await expect(button(task, "已完成")).toBeVisible();
});
