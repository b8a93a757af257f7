import type { Page } from "@playwright/test";
import { button, expect, field, type ReadPlatform } from "./app";

interface Codes {
  sms: { mobile: string; action: string; code: string }[];
  captchas: { answer: string }[];
}

/** Asks for an SMS code and solves the picture captcha. Whether a code is sent depends on the number. */
export async function askForCode(page: Page, readPlatform: ReadPlatform, ask = "验证码") {
  const captchaAnswer = async () => (await readPlatform<Codes>("codes")).captchas[0]?.answer;
  await button(page, ask).click();
  await expect.poll(captchaAnswer).toBeDefined();
  await field(page, "请输入最终答案").fill((await captchaAnswer()) ?? "");
  await button(page, "确认").click();
}

/** Asks for an SMS code, solves the picture captcha and returns the code that was sent. */
export async function receiveCode(page: Page, readPlatform: ReadPlatform, ask?: string): Promise<string> {
  await askForCode(page, readPlatform, ask);
  await expect(page.getByRole("button", { name: "秒后重发" })).toBeVisible();
  // The focus moves to the field of the code, so that the engineer can type at once.
  await expect(page.locator(":focus")).toHaveAttribute("autocomplete", "one-time-code");
  return (await readPlatform<Codes>("codes")).sms[0]?.code ?? "";
}
