import type { Page } from "@playwright/test";
import {
  accounts,
  bar,
  button,
  expect,
  onCurrentPage,
  restart,
  tapUntil,
  test,
  type ReadPlatform,
} from "./app";
import { addPhotosTo, choosePhotos, photosIn } from "./forms";

const CARD_NO = "330106198503120017";
const FRONT = "正面（人像）";
const BACK = "反面（国徽）";

interface Order {
  orderNo: string;
  kind: string;
  engineerId?: number;
}
interface Paper {
  state: string;
  pictures: string[];
}

const papers = async (readPlatform: ReadPlatform, mobile: string) =>
  (await readPlatform<Record<string, Record<string, Paper>>>("papers"))[mobile] ?? {};
const fixedPriceOrder = async (readPlatform: ReadPlatform) =>
  (await readPlatform<Order[]>("orders")).find(({ kind, engineerId }) => kind === "grab" && !engineerId)
    ?.orderNo ?? "";

const grab = (page: Page) => onCurrentPage(page, page.getByRole("button", { name: /立即抢单/ }));
const message = (page: Page, text: string) => page.getByText(text, { exact: true });

const takePortrait = (page: Page) =>
  choosePhotos(page, ["portrait"], () =>
    onCurrentPage(page, page.getByRole("button", { name: "从相机上传" })).tap(),
  );

async function confirm(page: Page) {
  await tapUntil(page, "提交认证", button(page, "确认提交"));
  await button(page, "确认提交").tap();
}

/** Returns everything that the phone has stored of the engineer: the number of files, then all records. */
const storedOn = (page: Page) =>
  page.evaluate(async () => {
    const all = <Value>(request: IDBRequest<Value>) =>
      new Promise<Value>((resolve) => (request.onsuccess = () => resolve(request.result)));
    const database = await all(indexedDB.open("files"));
    const of = (place: string) => all(database.transaction(place).objectStore(place).getAll());
    const files = await of("files");
    return JSON.stringify([files.length, await of("records"), { ...localStorage }]);
  });

test("verifies a new engineer's identity for a first order, and leaves no trace of the identity card on the phone", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  const orderNo = await fixedPriceOrder(readPlatform);
  await signIn(accounts.unproved);
  await open("pages/order/offerOrderDetail", { orderNo, type: "grab" });
  await grab(page).tap();
  await expect(bar(page).last()).toHaveText("实名认证");

  await addPhotosTo(page, FRONT);
  await expect(page.getByLabel("姓名")).toHaveValue("林晓峰");
  await addPhotosTo(page, BACK);
  await expect(photosIn(page, BACK)).toBeVisible();
  await page.getByLabel("姓名").fill("林晓锋");
  expect(await storedOn(page)).not.toContain(CARD_NO);
  // Restart the app: the system may close it while the camera is open.
  page = await restart(page);
  await expect(page.getByLabel("身份证号")).toHaveValue(CARD_NO);
  await expect(page.getByLabel("姓名")).toHaveValue("林晓锋");
  // The photo is shown from memory: an address on the storage would leave a copy in the browser's cache.
  await expect(photosIn(page, FRONT).locator("img")).toHaveAttribute("src", /^blob:/);

  await confirm(page);
  // The panel covers the message in the form.
  await expect(page.getByRole("status").getByText("请上传上身正面半身人像照片")).toBeVisible();
  await button(page, "返回修改").tap();
  await page.getByRole("button", { name: /本人半身照/ }).tap();
  await takePortrait(page);
  await expect(page.getByText("点击照片可重新拍摄")).toBeVisible();

  await otherSide("trouble", { operation: "idAuth", answerLost: true, held: true, times: 1 });
  await confirm(page);
  await expect(message(page, "提交中")).toBeVisible();
  expect(await storedOn(page)).not.toContain(CARD_NO);
  await otherSide("callOffTrouble");
  await expect(message(page, "实名认证成功")).toBeVisible();

  const { realName } = await papers(readPlatform, accounts.unproved);
  const secrets = new RegExp([CARD_NO, ...realName.pictures].join("|"));
  expect(await storedOn(page)).toMatch(/^\[0,/);
  expect(await storedOn(page)).not.toMatch(secrets);
  const reports = async () => JSON.stringify(await readPlatform("reports"));
  await expect.poll(reports).toContain("appauth/idAuth");
  expect(await reports()).not.toMatch(secrets);

  await page.goto(
    `/tvd/appnew/pages/order/offerOrderDetail?${new URLSearchParams({ orderNo, type: "grab" })}`,
  );
  await grab(page).tap();
  await expect(message(page, "抢单成功")).toBeVisible();
});

test("sends an identity number that differs from the photo to the back office, and allows another try after a refusal", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  const review = (check: string, passes: boolean) =>
    otherSide("decideCheck", { mobile: accounts.unproved, check, passes });
  async function handIn(number: string) {
    await open("pages/identity/identityVerify");
    await addPhotosTo(page, FRONT);
    await expect(page.getByLabel("姓名")).toHaveValue("林晓峰");
    await addPhotosTo(page, BACK);
    await page.getByLabel("身份证号").fill(number);
    await page.getByRole("button", { name: /本人半身照/ }).tap();
    await takePortrait(page);
    await expect(page.getByText("点击照片可重新拍摄")).toBeVisible();
    await confirm(page);
    await expect(message(page, "提交成功，请等待审核")).toBeVisible();
  }
  async function tryToGrab(outcome: string) {
    await open("pages/order/offerOrderDetail", {
      orderNo: await fixedPriceOrder(readPlatform),
      type: "grab",
    });
    await grab(page).tap();
    await expect(message(page, outcome).first()).toBeVisible();
  }

  await signIn(accounts.unproved);
  await handIn("330106 19850312 0025");
  await tryToGrab("实名认证通过后才能接单");
  await open("pages/identity/identityVerify");
  await expect(page.getByRole("heading", { name: "实名认证审核中" })).toBeVisible();
  await review("realName", false);
  await open("pages/account/auth");
  await tapUntil(page, "去认证", page.getByText("拍摄身份证"));

  await handIn("330106 19850312 002X");
  await review("realName", true);
  await open("pages/account/auth");
  await expect(page.getByText("已认证")).toBeVisible();
  await tryToGrab("抢单成功");
});

test("clears the fields of the first identity card when the photo of a second one cannot be read", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn(accounts.unproved);
  await open("pages/identity/identityVerify");
  await addPhotosTo(page, FRONT);
  await expect(page.getByLabel("姓名")).toHaveValue("林晓峰");
  await otherSide("trouble", { operation: "getIdCardInfo", refusal: { msg: "无法识别" }, times: 1 });
  await page.getByRole("button", { name: "删除" }).tap();
  await addPhotosTo(page, FRONT);
  await expect(page.getByText("没有识别出来，请手动填写")).toBeVisible();
  await expect(page.getByLabel("姓名")).toHaveValue("");
  await expect(page.getByLabel("身份证号")).toHaveValue("");
});

test("asks for a new portrait after the old one was refused", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  const mobile = accounts.complete;
  await otherSide("decideCheck", { mobile, check: "portrait", passes: false });
  await signIn();
  await open("pages/user/personFrontUpload", { from: "userInfo" });
  await expect(page.getByText("还没有人像照片")).toBeVisible();

  await open("pages/user/personFrontImg");
  await expect(page.getByText("上次的照片未通过审核：照片不够清晰")).toBeVisible();
  const withoutAddress = JSON.stringify({ success: true, data: {} });
  await otherSide("trouble", { operation: "getOssObject", body: withoutAddress, times: 1 });
  await takePortrait(page);
  await tapUntil(page, "重新加载", page.getByRole("img", { name: "本人人像" }));
  await tapUntil(page, "确认提交", message(page, "提交成功!"));
  await expect(bar(page).last()).not.toHaveText(/人像/);
  expect((await papers(readPlatform, mobile)).portrait.state).toBe("waiting");

  await otherSide("decideCheck", { mobile, check: "portrait", passes: true });
  await open("pages/user/personFrontUpload", { from: "userInfo" });
  await expect(page.getByRole("img", { name: "本人人像" })).toBeVisible();
  await expect(button(page, "确认提交")).toBeHidden();
});

test("deletes a removed photo at once, or with the next save if the servers may already use it", async ({
  page,
  open,
  signIn,
  otherSide,
  sentTo,
}) => {
  const deleted = sentTo("delOssObject");
  const removePhoto = () => button(page, "删除").tap();
  const add = async () => {
    await addPhotosTo(page, "上传注册凭证");
    await expect(photosIn(page, "上传注册凭证")).toBeVisible();
  };
  await signIn(accounts.unproved);
  await open("pages/account/dodAuth");
  await add();
  await removePhoto();
  await expect.poll(() => deleted.length).toBe(1);

  await add();
  await otherSide("trouble", { operation: "dodAuthApi", refusal: { msg: "系统繁忙" }, times: 1 });
  await tapUntil(page, "立即提交", message(page, "系统繁忙"));
  await removePhoto();
  await add();
  expect(deleted).toHaveLength(1);
  await tapUntil(page, "立即提交", message(page, "提交成功"));
  await expect.poll(() => deleted.length).toBe(2);
});

test("keeps the engineer's profile and half-filled papers when the servers answer without content", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  await signIn();
  const openForm = () => open("pages/user/carAuth", { isAuth: "未认证" });
  const plate = page.getByPlaceholder("如：浙A12345");
  await openForm();
  await plate.fill("浙A88888");
  const body = JSON.stringify({ success: true, data: null });
  await otherSide("trouble", { operation: "getAppCommonConfig", body });
  await open();
  await expect(page.getByRole("navigation", { name: "主导航" })).toBeVisible();
  await page.waitForLoadState("networkidle");
  await openForm();
  await expect(plate).toHaveValue("浙A88888");

  const openData = () => open("pages/user/userInfo");
  const name = onCurrentPage(page, page.getByText("陈建国"));
  await openData();
  await expect(name).toBeVisible();
  await otherSide("trouble", { operation: "getProfile", body });
  await openData();
  await expect(name).toBeVisible();
});
