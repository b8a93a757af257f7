import type { Page } from "@playwright/test";
import { expect, field } from "./app";

interface Codes {
  sms: { mobile: string; action: string; code: string }[];
  captchas: { answer: string }[];
}
type See = <Seen>(what: string) => Promise<Seen>;

/** Answers the picture; what follows depends on the number. */
export async function askForCode(page: Page, see: See, button = "验证码") {
  const pictureKnown = async () => (await see<Codes>("codes")).captchas[0]?.answer;
  await page.getByRole("button", { name: button, exact: true }).click();
  await expect.poll(pictureKnown).toBeDefined();
  await field(page, "请输入最终答案").fill((await pictureKnown()) ?? "");
  await page.getByRole("button", { name: "确认", exact: true }).click();
}

/** Answers the picture and reads the message that then arrives on the phone. */
export async function receiveCode(page: Page, see: See, button?: string): Promise<string> {
  await askForCode(page, see, button);
  await expect(page.getByRole("button", { name: "秒后重发" })).toBeVisible();
  return (await see<Codes>("codes")).sms[0]?.code ?? "";
}
