import type { SignOffSheet } from "@/apis/catalogue";
import type { Sent } from "../answer";
import { files, storeFile } from "./storage";
import { timeText } from "./times";
import type { World } from "./world";

const WIDTH = 750;
const ROW = 72;
const TOP = 150;

const plain = (text: unknown) => String(text ?? "").replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** Returns the signature as a data URL, because an SVG shown as a picture can't load other pictures. */
function signature(world: World, key: string): string {
  const file = files(world).get(key);
  return file ? `data:image/png;base64,${Buffer.from(file.bytes).toString("base64")}` : "";
}

/** Draws the service sheet with the customer's signature and returns its storage key. */
export function drawSignSheet(world: World, sheet: Sent<SignOffSheet>): string {
  const rows = Object.entries({
    订单号: sheet.orderNo,
    客户姓名: sheet.customerName,
    服务类型: sheet.serviceType,
    产品能否正常使用: sheet.normalUse,
    是否存在刮痕或损伤: sheet.hasDamage,
    完成情况: sheet.hasFinished,
    服务满意度: "★".repeat(Number(sheet.satisfired)),
    备注: sheet.remark || "无",
    签收时间: timeText(world.now()),
  });
  const bottom = TOP + rows.length * ROW;
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${bottom + 330}" font-family="sans-serif" font-size="28">
<rect width="100%" height="100%" fill="#fff"/><text x="375" y="80" text-anchor="middle" font-size="40">服务签收单</text>
${rows.map(([name, value], row) => `<text x="40" y="${TOP + row * ROW}" fill="#666">${name}</text><text x="340" y="${TOP + row * ROW}">${plain(value)}</text>`).join("\n")}
<text x="40" y="${bottom}" fill="#666">客户签名</text>
<image x="40" y="${bottom + 20}" width="670" height="280" href="${signature(world, sheet.signatureUrl)}"/></svg>`;
  const key = `signSheet/${sheet.orderNo}-${world.now().getTime()}.svg`;
  storeFile(world, key, new TextEncoder().encode(picture));
  return key;
}
