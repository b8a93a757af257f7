// Takes the screenshots for the README from the built app: `npx vite build && npx tsx tools/screens.ts`.
// A Chinese font must be installed on this machine.
import { mkdirSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { chromium } from "@playwright/test";
import { serve } from "../platform/server";
import { PASSWORD } from "../platform/world/engineers";
import { findChromium } from "./chromium.mjs";

const mobile = "13800000001";
const folder = fileURLToPath(new URL("../docs/screens", import.meta.url));

const orderNo = "8600009001";

const screens = {
  home: { path: "pages/tabBar/home/home" },
  hall: { path: "pages/order/task" },
  order: { path: "pages/order/orderDetail", query: `orderNo=${orderNo}` },
  wallet: { path: "pages/account/accountIndex" },
};

mkdirSync(folder, { recursive: true });
const platform = await serve({ port: 0 });
const address = `http://127.0.0.1:${platform.port}/tvd/appnew/`;
const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage({
  viewport: { width: 375, height: 740 },
  locale: "zh-CN",
  timezoneId: "Asia/Shanghai",
  hasTouch: true,
  isMobile: true,
});

await page.request.post(`http://127.0.0.1:${platform.port}/other-side/api/giveOrder`, {
  data: { mobile, stage: "appointed", orderNo },
});
await page.goto(`${address}pages/login/login`);
await page.getByPlaceholder("请输入手机号").first().fill(mobile);
await page.getByPlaceholder("请输入密码").first().fill(PASSWORD);
await page.getByRole("checkbox").first().tap();
await page.getByRole("button", { name: "登录", exact: true }).tap();
await page.waitForURL(/tabBar\/home/);

for (const [name, { path, query = "" }] of Object.entries<{ path: string; query?: string }>(screens)) {
  await page.goto(`${address}${path}?${query}`);
  await page.waitForLoadState("networkidle");
  await page.waitForTimeout(1500);
  await page.screenshot({ path: `${folder}/${name}.png` });
  console.log(`docs/screens/${name}.png`);
}

await browser.close();
await platform.close();
