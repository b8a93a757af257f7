import type { Page } from "@playwright/test";
import { button, expect, field, type See } from "./app";

interface Codes {
  sms: { mobile: string; action: string; code: string }[];
  captchas: { answer: string }[];
}

/** Answers the picture; what follows depends on the number. */
export async function askForCode(page: Page, readPlatform: See, ask = "验证码") {
  const pictureKnown = async () => (await readPlatform<Codes>("codes")).captchas[0]?.answer;
  await button(page, ask).click();
  await expect.poll(pictureKnown).toBeDefined();
  await field(page, "请输入最终答案").fill((await pictureKnown()) ?? "");
  await button(page, "确认").click();
}

/** Answers the picture and reads the message that then arrives on the phone. */
export async function receiveCode(page: Page, readPlatform: See, ask?: string): Promise<string> {
  await askForCode(page, readPlatform, ask);
  await expect(page.getByRole("button", { name: "秒后重发" })).toBeVisible();
  // Typing goes on in the field of the code, not on the button that was tapped.
  await expect(page.locator(":focus")).toHaveAttribute("autocomplete", "one-time-code");
  return (await readPlatform<Codes>("codes")).sms[0]?.code ?? "";
}
