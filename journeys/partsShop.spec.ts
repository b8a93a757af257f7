import { subtractMoney } from "@/common/money";
import {
  accounts,
  bar,
  button,
  expect,
  field,
  goTo,
  currentPage,
  tapUntil,
  test,
  wallet,
  type ReadPlatform,
} from "./app";
import { usePart } from "./forms";

const mobile = accounts.complete;

interface Purchase {
  id: number;
  paid: string;
}
const purchases = async (readPlatform: ReadPlatform) =>
  (await readPlatform<Record<string, Purchase[]>>("partsPurchases"))[mobile] ?? [];
const stock = async (readPlatform: ReadPlatform) =>
  Object.fromEntries(
    ((await readPlatform<Record<string, { name: string; count: number }[]>>("partsStock"))[mobile] ?? []).map(
      (part) => [part.name, part.count],
    ),
  );

test("buys parts from the balance once, adds them to the stock after delivery, and uses them on an order", async ({
  page,
  signIn,
  open,
  otherSide,
  readPlatform,
  sentTo,
}) => {
  await otherSide("giveOrder", { mobile, stage: "paid", price: 300, minutesAgo: 9 * 24 * 60 });
  const before = (await wallet(readPlatform))?.enableBalance;
  const known = await purchases(readPlatform);
  await signIn();
  await open("pages/partsShopping/partsShoppingIndex");
  await expect(page.getByText("系统检测到你储备的 5050 锁体 等1个配件已不足，请及时补货。")).toBeVisible();
  await goTo(page, page.getByRole("button", { name: /单件购买/ }), "购买配件");

  const shop = currentPage(page);
  const part = (name: string) => shop.getByRole("group", { name, exact: true });
  const add = (name: string) => button(part(name), "增加");
  await button(page, "去结算").tap();
  await expect(page.getByText("未选择配件,请选择")).toBeVisible();
  await add("5050 锁体").tap();
  await add("5050 锁体").tap();
  await button(page, "导向片").tap();
  await add("30×240 导向片").tap();
  await button(page, "锁体").tap();
  await expect(part("5050 锁体").getByRole("textbox")).toHaveValue("2");
  await expect(shop).toContainText("¥83.50");
  await goTo(page, button(shop, "去结算"), "确认订单");

  await goTo(page, currentPage(page).getByRole("button", { name: /陈建国/ }), "选择收货地址");
  await goTo(page, button(page, "新增收货地址"), "添加收货地址");
  await button(page, "保存").tap();
  await expect(page.getByText("收货具体地址未填写").first()).toBeVisible();
  const pasted = "李明 13900001111 浙江省杭州市滨江区长河街道1#楼 & 2单元";
  await field(page, "粘贴收货人、手机号和地址，自动识别并填写").fill(pasted);
  await button(page, "识别").tap();
  await expect(field(page, "请输入手机号")).toHaveValue("13900001111");
  await tapUntil(page, "保存", bar(page).last().filter({ hasText: "选择收货地址" }));
  await goTo(page, currentPage(page).getByRole("button", { name: /李明/ }), "确认订单");

  await expect(currentPage(page)).toContainText("长河街道1#楼 & 2单元");
  await expect(currentPage(page)).toContainText("¥93.50");
  const sent = sentTo("buyPartsByBalance");
  await otherSide("trouble", { operation: "buyPartsByBalanceApi", answerLost: true, times: 1 });
  await tapUntil(page, "立即支付", page.getByRole("radio", { name: /账户余额/ }));
  await page.getByRole("radio", { name: /账户余额/ }).tap();
  await button(page, "确认支付").tap();
  await expect(page.getByText("支付成功!")).toBeVisible();
  expect(sent).toMatchObject([{ moneyToPay: "83.50", addressId: "3" }]);
  expect((await wallet(readPlatform))?.enableBalance).toBe(subtractMoney(before, "93.50"));

  await tapUntil(page, "查看", page.getByText("待发货"));
  const [bought, ...others] = await purchases(readPlatform);
  expect(others).toEqual(known);
  await otherSide("deliverParts", { mobile, id: bought?.id });
  expect(await stock(readPlatform)).toMatchObject({ "5050 锁体": 3, "30×240 导向片": 1 });

  const orderNo = "8600000097";
  await otherSide("giveOrder", { mobile, orderNo, stage: "writtenOff", type: 0 });
  await open("pages/order/editPartInfoPage", { orderNo });
  await usePart(page, "导向片", "30×240 导向片");
  await tapUntil(page, "确认提交", page.getByText("配件费申请已提交，请等待审核"));
  expect(await stock(readPlatform)).toMatchObject({ "5050 锁体": 3, "30×240 导向片": 0 });
  await open("pages/partsShopping/useRecord");
  await expect(currentPage(page).getByRole("article").filter({ hasText: orderNo })).toContainText("审核中");
});

test("saves an address once although the answer is lost and its text ends with a blank", async ({
  page,
  signIn,
  open,
  otherSide,
  sentTo,
}) => {
  await signIn();
  await open("pages/partsShopping/selectAddress");
  await goTo(page, button(page, "新增收货地址"), "添加收货地址");
  await field(page, "粘贴收货人、手机号和地址，自动识别并填写").fill(
    "李明 13900001111 浙江省杭州市滨江区长河街道1号楼",
  );
  await button(page, "识别").tap();
  await expect(field(page, "请输入收货人姓名")).toHaveValue("李明");
  await field(page, "请输入收货人姓名").fill("李明 ");
  const sent = sentTo("editAddress");
  await otherSide("trouble", { operation: "editAddressApi", answerLost: true, times: 1 });
  await button(page, "保存").tap();
  await expect(page.getByText("保存成功")).toBeVisible();
  await expect(bar(page).last()).toHaveText("选择收货地址");
  expect(sent).toHaveLength(1);
});

test("shows a changed price before paying for parts, and clears the selection after the purchase", async ({
  page,
  signIn,
  open,
  otherSide,
  sentTo,
}) => {
  await otherSide("giveOrder", { mobile, stage: "paid", price: 300, minutesAgo: 9 * 24 * 60 });
  await signIn();
  await open("pages/partsShopping/buyParts", { type: "2" });
  const shop = currentPage(page);
  await button(shop.getByRole("group", { name: "5050 锁体", exact: true }), "增加").tap();
  await goTo(page, button(shop, "去结算"), "确认订单");
  await otherSide("changePartPrice", { id: 102, price: 40 });
  await tapUntil(page, "立即支付", page.getByRole("radio", { name: /账户余额/ }));
  await page.getByRole("radio", { name: /账户余额/ }).tap();
  const sent = sentTo("buyPartsByBalance");
  await button(page, "确认支付").tap();
  await expect(page.getByText("内容有变动，请核对后再提交")).toBeVisible();
  await expect(currentPage(page)).toContainText("¥50.00");
  await tapUntil(page, "确认支付", page.getByText("支付成功!"));
  expect(sent).toMatchObject([{ moneyToPay: "40.00" }]);
  await tapUntil(page, "查看", page.getByText("待发货"));
  await page.goBack();
  await expect(shop).toContainText("¥0.00");
  await button(shop, "去结算").tap();
  await expect(page.getByText("未选择配件,请选择")).toBeVisible();
});

test("pays once by Alipay for parts after the WeChat payment was cancelled", async ({
  page,
  signIn,
  open,
  otherSide,
  readPlatform,
}) => {
  const known = await purchases(readPlatform);
  await signIn();
  await open("pages/partsShopping/buyParts");
  await goTo(page, button(page, "去结算"), "确认订单");
  const payBy = async (way: string) => {
    const choice = page.getByRole("radio", { name: way });
    await tapUntil(page, "立即支付", choice);
    await choice.tap();
    await button(page, "确认支付").tap();
  };

  await otherSide("outside", { payment: "cancel" });
  await payBy("微信");
  await expect(page.getByText("用户支付失败")).toBeVisible();
  expect(await purchases(readPlatform)).toEqual(known);

  await otherSide("outside", { payment: "success" });
  await payBy("支付宝");
  await expect(page.getByText("支付成功!")).toBeVisible();
  await tapUntil(page, "查看", page.getByText("待发货"));
  await expect(currentPage(page)).toContainText("¥95.00");
  expect(await purchases(readPlatform)).toHaveLength(known.length + 1);
  await goTo(page, button(page, "返回").last(), "购买配件");
  await goTo(page, button(currentPage(page), "去结算"), "确认订单");
  await expect(page.getByText(/支付失败|支付成功/)).toBeHidden();
});

test("does not ask for payment again after the engineer paid for parts outside the app", async ({
  page,
  signIn,
  open,
  otherSide,
  readPlatform,
}) => {
  await signIn();
  const parts = JSON.stringify([{ id: 901, count: 1 }]);
  await open("pages/partsShopping/payPartsMiddle", { price: "85.00", parts, addressId: "1" });
  const payments = () => readPlatform<{ key: string }[]>("payments");
  await button(page, "继续支付").tap();
  await expect.poll(payments).toHaveLength(1);
  await button(page, "继续支付").tap();
  await expect.poll(payments).toHaveLength(2);

  // The first payment arrives late.
  await otherSide("payByKey", { key: (await payments())[1]?.key });
  await tapUntil(page, "继续支付", page.getByText("待发货"));
  expect(await payments()).toHaveLength(2);
});
