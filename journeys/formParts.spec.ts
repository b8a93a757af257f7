import type { Locator, Page } from "@playwright/test";
import { expect, test } from "./app";
import { serveTrial } from "./trial";

const address = serveTrial("formParts");

declare const pictures: { value: string[] };
const chosenPictures = (page: Page) => page.evaluate(() => pictures.value);

test("keeps photos of the same name apart and in order, and waits with the batch until a failed one is sent again", async ({
  page,
  signIn,
}) => {
  await signIn();
  await page.goto(address());
  await page.getByText("photos").tap();

  let uploads = 0;
  await page.route("**/stand-in.com", (route) => (++uploads === 2 ? route.abort() : route.continue()));
  const photos = ["red", "green", "blue"].map(
    (colour) =>
      `<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"><rect width="9" height="9" fill="${colour}"/></svg>`,
  );
  await page.getByRole("button", { name: "添加照片" }).tap();
  const picker = page.waitForEvent("filechooser");
  await page.getByRole("button", { name: "从相册选择" }).tap();
  const files = photos.map((photo) => ({
    name: "image.svg",
    mimeType: "image/svg+xml",
    buffer: Buffer.from(photo),
  }));
  await (await picker).setFiles(files);

  const retry = page.getByRole("button", { name: "重试" });
  await expect(retry).toHaveCount(1);
  await expect(page.getByText("等待", { exact: true })).toHaveCount(2);
  expect(await chosenPictures(page)).toEqual([]);

  await page.goBack();
  await page.getByText("留在此页").tap();
  await retry.tap();
  await expect.poll(() => chosenPictures(page)).toHaveLength(photos.length);
  const stored = await Promise.all(
    (await chosenPictures(page)).map(async (url) => (await page.request.get(url)).text()),
  );
  expect(stored).toEqual(photos);
});

test("deletes only one photo after a double tap, not the photo that moves into its place", async ({
  page,
}) => {
  await page.goto(address());
  await page.getByText("photos").tap();
  await expect(page.getByRole("button", { name: "添加照片" })).toBeVisible();
  await page.evaluate(() => (pictures.value = ["/red.svg", "/green.svg", "/blue.svg"]));
  await page.getByRole("button", { name: "删除" }).first().dblclick();
  expect(await chosenPictures(page)).toEqual(["/green.svg", "/blue.svg"]);
});

/** EXIF data that says "held upright". It belongs after the first two bytes of a JPEG. */
const EXIF_UPRIGHT = "ffe100224578696600004d4d002a00000008000101120003000000010006000000000000";

test("sends a photo reduced in size and the right way up", async ({ page, signIn }) => {
  await signIn();
  await page.goto(address());
  const landscape = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement("canvas"), { width: 2400, height: 1200 });
    return canvas.toDataURL("image/jpeg").split(",")[1];
  });
  const bytes = Buffer.from(landscape ?? "", "base64");
  const buffer = Buffer.concat([bytes.subarray(0, 2), Buffer.from(EXIF_UPRIGHT, "hex"), bytes.subarray(2)]);

  await page.getByText("photos").tap();
  await page.getByRole("button", { name: "添加照片" }).tap();
  const picker = page.waitForEvent("filechooser");
  await page.getByRole("button", { name: "从相册选择" }).tap();
  await (await picker).setFiles([{ name: "image.jpg", mimeType: "image/jpeg", buffer }]);

  await expect.poll(() => chosenPictures(page)).toHaveLength(1);
  const size = await page.evaluate(async () => {
    const picture = Object.assign(new Image(), { src: pictures.value[0] });
    await picture.decode();
    return [picture.naturalWidth, picture.naturalHeight];
  });
  expect(size).toEqual([960, 1920]);
});

declare const pads: { value: { clear(): void; createImage(): void }[] };
declare const exported: { value: string[] };

test("keeps the strokes of two signature pads apart and exports each of them", async ({ page }) => {
  await page.goto(address());
  await page.getByText("signatures").tap();
  const [first] = await page.getByLabel("手写签名区").all();
  await first?.hover({ position: { x: 40, y: 40 } });
  await page.mouse.down();
  await page.mouse.move(240, 120, { steps: 5 });
  await page.mouse.up();

  await page.evaluate(() => pads.value.forEach((pad) => pad.createImage()));
  await expect(page.getByText("请先书写")).toBeVisible();
  await expect.poll(() => page.evaluate(() => exported.value.length)).toBe(1);
  const inked = await page.evaluate(async () => {
    const picture = await createImageBitmap(await (await fetch(exported.value[0] ?? "")).blob());
    const pen = new OffscreenCanvas(picture.width, picture.height).getContext("2d");
    pen?.drawImage(picture, 0, 0);
    const pixels = pen?.getImageData(0, 0, picture.width, picture.height).data ?? [];
    return pixels.filter((value, index) => index % 4 === 0 && value === 0).length;
  });
  expect(inked).toBeGreaterThan(500);
});

declare const typed: Record<string, string | number>;

test("takes digits that the keyboard composes, and keeps them when more are composed in front", async ({
  page,
}) => {
  await page.goto(address());
  await page.getByText("fields").tap();
  const keyboard = await page.context().newCDPSession(page);
  /** Types as dictation and Chinese keyboards do: the text is replaced until it is final. */
  async function compose(text: string) {
    for (let end = 1; end <= text.length; end += 1) {
      await keyboard.send("Input.imeSetComposition", {
        text: text.slice(0, end),
        selectionStart: end,
        selectionEnd: end,
      });
    }
    await keyboard.send("Input.insertText", { text });
  }
  const names = ["NumberInput", "CountInput", "MobileInput", "SignInField", "OfferPriceField"];
  for (const name of names) {
    const field = page.locator(`#${name} input`);
    await field.focus();
    await compose("１２０");
    await expect.soft(field, name).toHaveValue("120");
    await field.press("Home");
    await compose("３");
    await expect.soft(field, name).toHaveValue("3120");
    expect.soft(String(await page.evaluate((one) => typed[one], name)), name).toBe("3120");
  }
});

const bottomOf = async (element: Locator) => {
  const { y = 0, height = 0 } = (await element.boundingBox()) ?? {};
  return y + height;
};

test("keeps the focused field above the button bar when the keyboard opens", async ({
  page,
  open,
  signIn,
}) => {
  await signIn();
  await open("pages/identity/business");
  const field = page.getByPlaceholder("营业执照上的住所");
  await field.focus();
  await page.setViewportSize({ width: 375, height: 400 });
  const barTop = 400 - 68;
  await expect.poll(() => bottomOf(field)).toBeLessThan(barTop);
  expect(await bottomOf(field)).toBeGreaterThan(0);
});

test("shows the message below a missing answer above the button bar, without a toast that repeats it", async ({
  page,
  open,
  signIn,
}) => {
  await signIn();
  await open("pages/partsShopping/addAddress");
  await page.getByRole("button", { name: "保存" }).click();
  const message = page.getByText("收货具体地址未填写");
  await expect.poll(() => bottomOf(message)).toBeLessThan((page.viewportSize()?.height ?? 0) - 68);
  await expect(message).toHaveCount(1);
});
