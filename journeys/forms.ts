import type { Locator, Page } from "@playwright/test";
import { button, expect, field, currentPage, onCurrentPage } from "./app";

/** A row of the form on the current page, found by its label. */
export const row = (page: Page, label: string) =>
  currentPage(page)
    .locator(".row:visible")
    .filter({ has: page.locator("label", { hasText: label }) });

const TINY = Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>');
const photoFile = (name: string) => ({ name: `${name}.svg`, mimeType: "image/svg+xml", buffer: TINY });

/** Selects photos in the file picker that `openPicker` opens. */
export async function choosePhotos(page: Page, names: string[], openPicker: () => Promise<void>) {
  const picker = page.waitForEvent("filechooser");
  await openPicker();
  await (await picker).setFiles(names.map(photoFile));
}

/** Adds photos from the album to the picture grid in `place`. */
export async function addPhotos(page: Page, place: Page | Locator = page, names = ["photo"]) {
  await button(place, "添加照片").tap();
  await choosePhotos(page, names, () => button(page, "从相册选择").last().tap());
}

/** Adds photos to the row with this label. */
export const addPhotosTo = (page: Page, label: string, count = 1) =>
  addPhotos(
    page,
    row(page, label),
    Array.from({ length: count }, (_, index) => `${label}${index}`),
  );

export const photosIn = (page: Page, label: string) =>
  row(page, label).getByRole("button", { name: /^查看图片/ });

/** Content of a completion form that asks only for a remark. Pass it as `info` to the control `completionForm`. */
export const remarkOnly = {
  installFields: { text: { remark: { name: "remark", title: "备注", type: "text" } } },
  customerSignatureFlag: 0,
  finishSelfCheck: [],
};

/** Adds a part from the engineer's own stock to the first empty row, with a photo and the reason. */
export async function usePart(page: Page, kind: string, model: string) {
  const parts = currentPage(page).locator("section").filter({ hasText: "配件使用" });
  await parts.getByRole("button", { name: "选择配件类别/型号" }).tap();
  await button(page, kind).tap();
  await button(page, model).tap();
  await expect(parts.getByText(`${kind}-${model}`)).toBeVisible();
  await addPhotos(page, parts);
  await expect(button(parts, "查看图片1")).toBeVisible();
  await field(page, "为什么需要使用这些配件").fill("旧的已损坏");
  return parts;
}

/** The button for tomorrow in an open calendar. */
export const tomorrow = (page: Page) => page.locator("[aria-current=date] + button");

/** Chooses a time period of tomorrow for the visit. */
export async function chooseTime(page: Page, period: string) {
  await page.getByRole("button", { name: /请选择日期和时间段/ }).click();
  await tomorrow(page).click();
  await page.getByRole("radio", { name: period }).click();
  await button(page, "确定").click();
}

export const signaturePad = (page: Page) => onCurrentPage(page, page.getByLabel("手写签名区"));

/** Draws on the signature pad and confirms with the button `done`, until `signed` is visible. */
export async function writeSignature(page: Page, done: string, signed: Locator) {
  const pad = signaturePad(page);
  // Draw until it works, because the pad ignores strokes while it slides in.
  await expect(async () => {
    if (await pad.isVisible()) {
      const { x, y } = (await pad.boundingBox({ timeout: 1000 })) ?? { x: 0, y: 0 };
      await page.mouse.move(x + 60, y + 60);
      await page.mouse.down();
      await page.mouse.move(x + 160, y + 120, { steps: 5 });
      await page.mouse.up();
      await button(page, done).tap({ timeout: 1000 });
    }
    await expect(signed).toBeVisible({ timeout: 3000 });
  }).toPass();
}

/** Signs a form on the screen as the customer. */
export async function sign(page: Page) {
  await button(page, "客户签名").tap();
  await writeSignature(page, "完成", button(page, "查看客户签名"));
}
