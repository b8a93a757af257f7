import type { Page } from "@playwright/test";
import {
  accounts,
  addressOf,
  bar,
  button,
  expect,
  field,
  goTo,
  currentPage,
  onCurrentPage,
  restart,
  tapUntil,
  test,
} from "./app";
import { addPhotosTo, photosIn, row } from "./forms";

interface Application {
  programme: string;
  status: string;
  content: Record<string, unknown>;
}

const today = (page: Page) => onCurrentPage(page, page.locator("[aria-current=date]"));
const NAME = "如：滨江花园 3 期智能锁安装";
const WORK = "全楼 240 套客房的智能锁拆旧换新，由我带队施工，";

/** Fills in a project case, except for its photo. */
async function fillInCase(page: Page, name: string) {
  await field(page, NAME).fill(name);
  await row(page, "交付时间").getByRole("button").tap();
  await today(page).tap();
  await field(page, "请输入项目所在地址").fill("杭州市滨江区江南大道 588 号");
  await row(page, "项目工期").getByRole("button").tap();
  await today(page).tap();
  await today(page).tap();
  await button(page, "确定").tap();
  await row(page, "项目产品数量").getByRole("textbox").fill("240");
  await row(page, "项目人数").getByRole("textbox").fill("6");
  await row(page, "项目描述").getByRole("textbox").fill(WORK);
}

async function chooseArea(page: Page, way: string, ...districts: string[]) {
  await tapUntil(page, way, button(page, "浙江省"));
  await button(page, "浙江省").tap();
  await button(page, "杭州市").tap();
  for (const district of districts) await button(page, district).tap();
  await button(page.getByRole("dialog"), "确定").tap();
}

test("submits an application for project work once, keeps its draft over an app restart, and lists it in the records", async ({
  page: first,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  const applications = async () =>
    (await readPlatform<Record<string, Application[]>>("applications"))[accounts.complete]?.filter(
      ({ status }) => status === "审核中",
    );
  await signIn();
  await open("pages/recruit/inviteEntrance");
  await goTo(first, button(first, "工程师傅招募"), "工程师傅招募");
  await goTo(first, button(first, "立即申请"), "安装类别");
  await button(first, "下一步").tap();
  await expect(first.getByText("请选择安装类别")).toBeVisible();
  for (const name of ["窗帘", "灯具", "锁", "灯具"]) await first.getByRole("checkbox", { name }).tap();
  await goTo(first, button(first, "下一步").last(), "团队信息");

  await chooseArea(first, "选择城市和区县", "西湖区", "滨江区");
  await field(first, "能同时参加施工的人数").fill("6");
  await goTo(first, button(first, "下一步").last(), "工程案例");
  await goTo(first, button(first, "添加案例"), "编辑工程案例");
  await fillInCase(first, "江南酒店");

  const page = await restart(first, addressOf("pages/engineeringProject/teamInfo"));
  await expect(page.getByText("西湖区、滨江区")).toBeVisible();
  await goTo(page, button(page, "下一步"), "工程案例");
  for (const name of ["江南酒店", "云溪公寓", "城西写字楼"]) {
    await goTo(page, button(page, "添加案例"), "编辑工程案例");
    if (name === "江南酒店") await expect(field(page, NAME)).toHaveValue(name);
    else await fillInCase(page, name);
    await addPhotosTo(page, "工程照片");
    await expect(photosIn(page, "工程照片")).toHaveCount(1);
    if (name === "江南酒店") {
      await button(page, "保存案例").tap();
      await expect(currentPage(page).getByText("项目描述不能低于50字")).toBeVisible();
    }
    await row(page, "项目描述").getByRole("textbox").fill(WORK.repeat(3));
    await goTo(page, button(page, "保存案例"), "工程案例");
  }
  await goTo(page, button(page, "下一步").last(), "初步报价");

  await row(page, "窗帘").getByRole("textbox").fill("60");
  await button(page, "提交申请").tap();
  await expect(currentPage(page).getByText("请完善智能锁的初步报价")).toBeVisible();
  await goTo(page, button(page, "上一步").last(), "工程案例");
  await goTo(page, button(page, "下一步").last(), "初步报价");
  await expect(row(page, "窗帘").getByRole("textbox")).toHaveValue("60");
  await row(page, "智能锁").getByRole("textbox").fill("80.5");
  await otherSide("trouble", { operation: "applyProjectsService", answerLost: true, times: 1 });
  await goTo(page, button(page, "提交申请"), "提交成功");
  const [arrived, ...others] = (await applications()) ?? [];
  expect(others).toEqual([]);
  expect(arrived.content).toMatchObject({
    serviceTypes: { 1: "80.5", 2: "60" },
    areas: ["浙江省|杭州市|西湖区", "浙江省|杭州市|滨江区"],
    teamNum: "6",
    projectsInfo: [{ name: "江南酒店" }, { name: "云溪公寓" }, { name: "城西写字楼" }],
  });

  await page.goBack();
  await expect(page.getByRole("navigation", { name: "主导航" })).toBeVisible();
  await page.goto(addressOf("pages/engineeringProject/recruitIndex"));
  await button(page, "立即申请").tap();
  await expect(page.getByText("您的申请正在审核中，请耐心等待")).toBeVisible();
  await goTo(page, button(page, "申请记录"), "工程师傅招募记录");
  await expect(currentPage(page).getByText(/审核中$/)).toBeVisible();
});

test("opens a project case as it was saved when the engineer has left it with unsaved changes", async ({
  page,
  open,
  signIn,
  sentTo,
}) => {
  const project = { id: 7, name: "江南酒店", pics: ["https://files.example.com/hotel.jpg"] };
  await signIn();
  await page.addInitScript(
    (draft) => localStorage.setItem("projectSubmitInfo", draft),
    JSON.stringify({ projectsInfo: [project] }),
  );
  await open("pages/engineeringProject/projectEg");
  const deleted = sentTo("delOssObject");
  const openCase = () =>
    goTo(page, currentPage(page).getByRole("button", { name: "江南酒店 至" }), "编辑工程案例");
  await openCase();
  await field(page, NAME).fill("云溪公寓");
  await row(page, "工程照片").getByRole("button", { name: "删除" }).tap();
  await expect(photosIn(page, "工程照片")).toHaveCount(0);
  await page.goBack();
  await openCase();
  await expect(field(page, NAME)).toHaveValue("江南酒店");
  await expect(photosIn(page, "工程照片")).toHaveCount(1);
  expect(deleted).toEqual([]);
});

test("shows the success of an application that arrived while another page was open above it", async ({
  page,
  openAbove,
  signIn,
  answerBelow,
}) => {
  await page.route(/applyProjectsService$/, (route) =>
    route.fulfill({ json: { success: true, data: null } }),
  );
  await page.addInitScript(() => {
    localStorage.setItem("projectSubmitInfo", JSON.stringify({ cate: ["1"], projectsInfo: [] }));
    localStorage.setItem("projectServiceConfig", JSON.stringify({ productTypeConfig: { 1: "智能锁" } }));
  });
  await signIn();
  await openAbove("projectAddPrice");
  await field(page, "请输入单价").fill("80");
  await answerBelow(/applyProjectsService$/, () => button(page, "提交申请").tap());
  await expect(page.getByText("申请已提交")).toBeVisible();
  await page.goBack();
  await expect(onCurrentPage(page, bar(page))).toHaveText("提交成功");
});

test("submits a service provider's application with areas and a price, and then shows what is still missing", async ({
  page,
  open,
  signIn,
  readPlatform,
}) => {
  await signIn(accounts.provider);
  await open("pages/recruit/recruitApply");
  await field(page, "点击输入").fill("88");
  await goTo(page, button(page, "已完成").nth(2), "服务区域");
  // As if the system had ended the web view: the application must still be below this page.
  await page.reload();
  await button(page, "删除杭州市").tap();
  await chooseArea(page, "选择城市和区县", "滨江区");
  await goTo(page, button(page, "确定"), "服务商申请");
  await expect(onCurrentPage(page, page.getByText("杭州市 滨江区"))).toBeVisible();
  await expect(field(page, "点击输入")).toHaveValue("88");
  await onCurrentPage(page, button(page, "提交申请")).tap();
  await expect(page.getByText("申请已提交，工作人员将在3个工作日内审核")).toBeVisible();
  const sent = (await readPlatform<Record<string, Application[]>>("applications"))[accounts.provider];
  expect(sent).toMatchObject([{ content: { areas: ["浙江省|杭州市|滨江区"], price: "88" } }]);

  await open("pages/user/serviceAchievement");
  await goTo(page, page.getByRole("button", { name: "城市服务商" }), "完成记录");
  await expect(onCurrentPage(page, page.getByText("审核中", { exact: true }))).toBeVisible();
  await goTo(page, onCurrentPage(page, button(page, "去完成")), "我的保证金");
});

test("opens the user tab under its own address after going back from a submitted application", async ({
  page,
  open,
  signIn,
}) => {
  await signIn();
  await open("pages/engineeringProject/applyState");
  await expect(bar(page).last()).toHaveText("提交成功");
  await page.goBack();
  await expect(bar(page).last()).toHaveText("我的");
  await expect(page).toHaveURL(/tabBar\/user/);
});
