import type { Page } from "@playwright/test";
import { accounts, addressOf, bar, button, expect, currentPage, restart, tapUntil, test } from "./app";
import { addPhotosTo, photosIn, remarkOnly, row } from "./forms";

const mobile = accounts.complete;
const FIRST = "8600000201";
const SECOND = "8600000202";

const fill = (page: Page, label: string, text: string) => row(page, label).getByRole("textbox").fill(text);
const pick = (page: Page, label: string, name: string) =>
  row(page, label).getByRole("radio", { name, exact: true }).tap();

async function measureCurtain(page: Page, name: string, width: string) {
  await pick(page, "窗帘类型", "其他");
  await fill(page, "窗帘名称", name);
  await fill(page, "宽度(米)", width);
  await pick(page, "宽度说明", "净尺寸");
  await fill(page, "窗帘盒宽*高(厘米)", "20*15");
  await pick(page, "安装方式", "顶装");
  await pick(page, "电源位置", "左侧");
  await pick(page, "安装面材质", "混凝土");
}

test("keeps curtain measurements of three rooms over an app restart, apart from those of another order", async ({
  page: firstPage,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  for (const orderNo of [FIRST, SECOND]) {
    await otherSide("giveOrder", { mobile, stage: "signedIn", type: 2, category: 2, orderNo });
  }
  await signIn();
  await open("pages/order/orderDetail", { orderNo: FIRST });
  await button(firstPage, "录入测量").tap();
  await measureCurtain(firstPage, "纱幔", "3.2");
  await button(firstPage, "+ 新增区域").tap();
  await button(firstPage, "卧室").tap();
  await button(firstPage, "添加一行").tap();
  await firstPage.getByRole("textbox", { name: "位置2" }).fill("书房");
  await button(firstPage, "提交").last().tap();
  await expect(firstPage.getByRole("tab", { name: "书房" })).toBeVisible();

  let page = await restart(firstPage, addressOf("pages/order/orderMeasuring", { orderNo: SECOND }));
  await expect(page.getByRole("tab")).toHaveText(["客厅", "位置1"]);
  await fill(page, "宽度(米)", "1.1");

  page = await restart(page, addressOf("pages/order/orderMeasuring", { orderNo: FIRST }));
  await expect(page.getByRole("tab")).toHaveText(["客厅", "卧室", "书房", "位置1"]);
  await expect(row(page, "宽度(米)").getByRole("textbox")).toHaveValue("3.2");
  await button(page, "提交").tap();
  await expect(page.getByText("卧室-位置1-请选择窗帘类型")).toBeVisible();
  await measureCurtain(page, "罗马帘", "2.4");
  await page.getByRole("tab", { name: "书房" }).tap();
  await measureCurtain(page, "百叶帘", "1.8");
  await button(page, "提交").tap();

  await otherSide("trouble", { operation: "saveMeasureData", noAnswer: true, times: 2 });
  await button(page, "确认").tap();
  await expect(page.getByText("网络异常，请检查网络后重试")).toBeVisible();
  await button(page, "确认").tap();
  await expect(bar(page)).toHaveText("测量详情");
  await page.getByRole("tab", { name: "书房" }).tap();
  await expect(page.getByText("百叶帘")).toBeVisible();
  const { [FIRST]: first, [SECOND]: second } =
    await readPlatform<Record<string, { curtains: Record<string, unknown> }>>("measurements");
  expect(Object.keys(first?.curtains ?? {})).toEqual(["客厅", "卧室", "书房"]);
  expect(second?.curtains).toEqual({});
});

test("keeps rooms that were measured without a connection, and passes them to the completion of their order", async ({
  page: firstPage,
  context,
  open,
  signIn,
  otherSide,
}) => {
  for (const orderNo of [FIRST, SECOND]) {
    await otherSide("giveOrder", { mobile, stage: "signedIn", type: 2, category: 13, orderNo });
  }
  await signIn();
  await open("pages/order/orderDetail", { orderNo: FIRST });
  await button(firstPage, "核销").tap();
  await tapUntil(firstPage, "+ 新增房间", row(firstPage, "房间名称"));
  await fill(firstPage, "房间名称", "客厅");
  for (const label of ["房间长度", "房间宽度", "房间面积"]) await fill(firstPage, label, "4");
  await fill(firstPage, "测量备注", "毛坯");
  await addPhotosTo(firstPage, "全景图", 2);
  await expect(photosIn(firstPage, "全景图")).toHaveCount(2);
  await context.route(/stand-in\.com/, (route) => route.abort());
  await addPhotosTo(firstPage, "安装区域图");
  await expect(button(firstPage, "重试")).toBeVisible();
  await context.unroute(/stand-in\.com/);

  let page = await restart(firstPage, addressOf("pages/order/orderMeasuringNew", { orderNo: SECOND }));
  await expect(page.getByText("还没有录入房间")).toBeVisible();

  const completion = { orderNo: FIRST, category: "13", orderType: "2" };
  page = await restart(page, addressOf("pages/order/orderMeasuringNew", completion));
  await expect(page.getByText("还有照片未上传")).toBeVisible();
  await button(page, "录入信息").tap();
  await expect(photosIn(page, "安装区域图")).toHaveCount(1);
  await addPhotosTo(page, "现场图");
  await addPhotosTo(page, "手绘图片");
  await expect(photosIn(page, "手绘图片")).toHaveCount(1);

  // The list shows a room at once, before the servers have stored it.
  await otherSide("trouble", { operation: "getOrSaveTempMeasureInfoApi", held: true });
  await button(page, "保存并录下一间").tap();
  await fill(page, "房间名称", "卧室");
  await button(page, "保存").tap();
  await expect(currentPage(page).getByRole("heading", { level: 3 })).toHaveText(["客厅", "卧室"]);
  await otherSide("callOffTrouble");
  await button(page, "下一步").tap();
  await expect(page.getByText("房间2：全景图未上传")).toBeVisible();
  await button(page, "删除房间2").tap();
  await button(page, "继续").tap();
  await expect(currentPage(page).getByRole("heading", { level: 3 })).toHaveText(["客厅"]);
  await button(page, "下一步").tap();
  await expect(bar(page)).toHaveText("订单核销");
  // The address changes once the page is visible.
  const sentRooms = () => JSON.parse(new URL(page.url()).searchParams.get("measureInfo") ?? "[]");
  await expect.poll(sentRooms).toHaveLength(1);
  const rooms = sentRooms();
  expect(rooms).toMatchObject([{ roomName: "客厅", roomArea: "4", hasCorner: 0, cornerArr: null }]);
  expect(JSON.parse(rooms[0].allViewPics)).toHaveLength(2);

  // A link names other rooms than those that were measured.
  await otherSide("completionForm", { orderNo: FIRST, info: remarkOnly });
  const measureInfo = JSON.stringify([{ ...rooms[0], roomArea: "400" }]);
  page = await restart(page, addressOf("pages/order/orderVerification", { ...completion, measureInfo }));
  await page.getByRole("radio", { name: "否", exact: true }).tap();
  await tapUntil(page, "下一步", button(page, "完成验收"));
  await otherSide("acceptWork", { orderNo: FIRST });
  const request = page.waitForRequest(/writeOff$/);
  await button(page, "完成验收").tap();
  const sent = new URLSearchParams((await request).postData() ?? "").get("groundWallMeasureInfo");
  expect(JSON.parse(sent ?? "")).toEqual(rooms);
});

test("inspects the goods and informs the customer of the risks before the work begins", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  await otherSide("giveInspection", { mobile, orderNo: FIRST, category: 3 });
  await signIn();
  await open("pages/order/orderDetail", { orderNo: FIRST });
  await button(page, "我知道了").tap();
  await button(page, "签收验货").tap();
  await addPhotosTo(page, "拆包前后照片");
  await expect(photosIn(page, "拆包前后照片")).toHaveCount(1);
  await button(page, "提交").tap();
  await expect(page.getByText("请上传拆包前后2张照片").first()).toBeVisible();
  await addPhotosTo(page, "拆包前后照片");
  await expect(photosIn(page, "拆包前后照片")).toHaveCount(2);
  await fill(page, "产品码（机身背面）", "SN1，SN2");
  await pick(page, "外包装是否完好", "完好");

  await otherSide("trouble", { operation: "orderInspectionApi", answerLost: true, times: 1 });
  await button(page, "提交").tap();
  await button(page, "去填写").tap();
  await pick(page, "安装面是否有隐蔽水电管线", "是");
  await pick(page, "现场是否有需要保护的家具", "否");
  await button(page, "提交").tap();
  await expect(page.getByText("请选择客户是否提供管线图").first()).toBeVisible();
  await pick(page, "客户是否提供管线图", "已提供");
  await button(page, "提交").tap();
  await expect(page.getByText("请进行客户签名").first()).toBeVisible();
  await pick(page, "安装面是否有隐蔽水电管线", "否");
  await button(page, "提交").tap();
  await expect(bar(page)).toHaveText("订单详情");
  await expect(button(page, "核销")).toBeVisible();
  await expect(button(page, "签收验货")).toBeHidden();
  await expect(button(page, "风险告知确认")).toBeHidden();

  const sent = (await readPlatform<Record<string, { inspection: object; risks: object }>>("inspections"))[
    FIRST
  ];
  expect(sent?.inspection).toMatchObject({
    type: "normal",
    servicePics: '{"code":["SN1，SN2"],"nameplate":[]}',
    questions: '{"外包装是否完好":"完好"}',
  });
  expect(sent?.risks).toMatchObject({
    questions: '{"安装面是否有隐蔽水电管线":"否","现场是否有需要保护的家具":"否"}',
    customerSignature: "",
  });
});

test("postpones the work on damaged goods to another visit", async ({ page, open, signIn, otherSide }) => {
  await otherSide("giveInspection", { mobile, orderNo: FIRST, category: 3 });
  await signIn();
  await open("pages/order/orderDetail", { orderNo: FIRST });
  await button(page, "我知道了").tap();
  await button(page, "签收验货").tap();
  await page.getByRole("radio", { name: /验货异常/ }).tap();
  await fill(page, "异常原因", "面板碎裂");
  await page.getByRole("radio", { name: /暂缓本次服务/ }).tap();
  await addPhotosTo(page, "拆包前后照片", 2);
  await fill(page, "产品码（机身背面）", "SN1");
  await pick(page, "外包装是否完好", "有破损");
  await expect(photosIn(page, "拆包前后照片")).toHaveCount(2);
  await button(page, "提交").tap();
  await button(page, "下一步").waitFor();
  await page.getByRole("button", { name: /点此选用/ }).tap();
  await button(page, "下一步").tap();
  await button(page, "确认预约").tap();
  await expect(bar(page)).toHaveText("订单详情");
  await expect(button(page, "上门打卡")).toBeVisible();
});
