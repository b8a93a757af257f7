import { accounts, bar, button, expect, field, currentPage, tapUntil, test } from "./app";
import { addPhotos, usePart } from "./forms";

const mobile = accounts.complete;
const orderNo = "8600000096";

interface Part {
  name: string;
  count: number;
}
interface PartsUse {
  status: string;
  fee: string;
}

test("uses parts of the engineer's own stock in a repair, and allows a new application for their fee after a refusal", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  test.slow();
  const left = async (model: string) => {
    const stock = await readPlatform<Record<string, Part[]>>("partsStock");
    return stock[mobile]?.find(({ name }) => name === model)?.count;
  };
  const use = async () => (await readPlatform<Record<string, PartsUse>>("partsUses"))[orderNo];

  await otherSide("giveOrder", { mobile, orderNo, stage: "signedIn", type: 0, category: 3 });
  const note = { name: "note", title: "说明", type: "text", required: 0 };
  const info = { installFields: { text: { note } }, finishSelfCheck: [], customerSignatureFlag: 0 };
  await otherSide("completionForm", { orderNo, info });
  await signIn();
  await open("pages/order/orderVerification", { orderNo, category: "3", orderType: "0" });

  await page.getByRole("radio", { name: "否" }).tap();
  await button(page, "＋ 添加配件").tap();
  await button(page, "下一步").tap();
  await expect(page.getByText("第1个的证明照片未上传").first()).toBeVisible();
  const parts = await usePart(page, "锁体", "6068 锁体");
  await parts.getByRole("textbox", { name: "数量" }).fill("3");
  await expect(page.getByText("6068 锁体库存不足,当前库存2")).toBeVisible();
  await expect(parts.getByText("￥96.00")).toBeVisible();

  await tapUntil(page, "下一步", button(page, "客户不方便扫码，使用其他方式验收>"));
  await tapUntil(page, "客户不方便扫码，使用其他方式验收>", button(page, "获取核销码"));
  await button(page, "获取核销码").tap();
  const lastCode = async () => (await readPlatform<{ sms: { code: string }[] }>("codes")).sms.at(-1)?.code;
  await expect.poll(lastCode).toBeDefined();
  await field(page, "请输入核销码").fill((await lastCode()) ?? "");
  await button(page, "提交核销").tap();
  await expect(page.getByText("提交成功")).toBeVisible();
  expect(await use()).toMatchObject({ status: "underReview", fee: "96.00" });
  expect(await left("6068 锁体")).toBe(0);

  await otherSide("reviewPartsUse", { orderNo, refusal: "照片不清晰" });
  expect(await left("6068 锁体")).toBe(2);
  await open("pages/order/orderDetail", { orderNo });
  const form = page.getByRole("heading", { name: "配件费申请" });
  await tapUntil(page, "申请配件费", form);
  // The app is restarted while the refused application can't be loaded: its correction must be kept.
  const reason = field(page, "为什么需要使用这些配件");
  await reason.fill("已重新拍照");
  await otherSide("trouble", { operation: "partUseRecordsApi", status: 502 });
  await page.reload();
  await expect(button(page, "重新加载")).toBeVisible();
  await otherSide("callOffTrouble");
  await tapUntil(page, "重新加载", reason);
  await expect(reason).toHaveValue("已重新拍照");
  await open("pages/order/orderDetail", { orderNo });
  await tapUntil(page, "申请配件费", form);
  // Removing the only part and leaving must give an empty row the next time.
  await button(page, "删除配件1").tap();
  await expect(button(page, "删除配件1")).toBeHidden();
  await tapUntil(page, button(page, "返回").last(), button(page, "申请配件费"));
  await tapUntil(page, "申请配件费", form);
  await usePart(page, "电池盒", "4 节电池盒");
  await otherSide("trouble", { operation: "applyPartFeeApi", answerLost: true });
  await button(page, "确认提交").tap();
  await expect(page.getByText("提交成功")).toBeVisible();
  await expect(bar(page)).toHaveText("订单详情");
  await expect(button(page, "申请配件费")).toBeHidden();
  expect(await use()).toMatchObject({ status: "underReview", fee: "15.50" });
  expect(await left("4 节电池盒")).toBe(4);
});

test("requests parts from the manufacturer and tracks their parcel", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  test.slow();
  await otherSide("giveOrder", { mobile, orderNo, stage: "signedIn", type: 0, category: 3 });
  await signIn();
  await open("pages/order/orderDetail", { orderNo });

  await tapUntil(page, "申请配件", page.getByRole("heading", { name: "申请配件" }));
  await button(page, "提交申请").tap();
  await expect(page.getByText("请选择锁体规格").first()).toBeVisible();
  // Tapping a type of part selects its first size, even if the type was already selected.
  await tapUntil(
    page,
    page.getByRole("radio", { name: "锁体", exact: true }),
    page.getByRole("radio", { name: "6068", checked: true }),
  );
  await page.getByRole("radio", { name: "锁芯" }).tap();
  await expect(page.getByRole("radio", { name: "70mm" })).toBeChecked();
  await addPhotos(page, currentPage(page));
  await expect(button(page, "查看图片1")).toBeVisible();
  await field(page, "说明故障情况和需要的数量").fill("锁芯断裂");
  await otherSide("trouble", { operation: "applyParts", answerLost: true });
  await button(page, "提交申请").tap();
  await expect(page.getByText("申请已提交，等待厂家审核")).toBeVisible();

  await otherSide("answerPartsRequest", { orderNo });
  await open("pages/order/orderDetail", { orderNo });
  // If the order has a request already, the same button opens that request.
  await tapUntil(page, "申请配件", page.getByText("申请已通过，配件将寄给您"));
  await tapUntil(page, "查看订单", button(page, "配件补发"));
  await tapUntil(page, "配件补发", page.getByRole("cell", { name: "锁芯 70mm" }));

  await open("pages/order/kuaidiTrace", { orderNo });
  await expect(page.getByText("暂无物流信息")).toBeVisible();
  await button(page, "物流更新").tap();
  await expect(page.getByText("商家已发货")).toBeVisible();

  await open("pages/order/orderDetail", { orderNo });
  await tapUntil(page, "物流跟踪", page.getByText("商家已发货"));
});
