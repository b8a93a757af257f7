// Writes covers, videos and a manual for the courses of the local platform: node tools/pictures/lessons.mjs
// Chromium records each video while it plays, so this takes as long as the longest one.
import fs from "node:fs";
import { fileURLToPath } from "node:url";
import { chromium } from "@playwright/test";
import { findChromium } from "../chromium.mjs";
import {
  book,
  calendar,
  clipboard,
  coins,
  glow,
  phone,
  rays,
  shield,
  shop,
  wrench,
  worker,
} from "./blocks.mjs";
import { categories } from "./household.mjs";
import { glyph } from "./icon.mjs";
import { circle, group, picture, place, rect, words } from "./svg.mjs";

const WIDTH = 640;
const HEIGHT = 360;

/** Cover of a course by topic: background colour and block. */
const covers = {
  app: ["~theme", phone(glyph("hand-finger", 36, 36, 30, "primary", 2))],
  rules: ["~green", book()],
  service: ["~green", shield({ fill: "~gold", ink: "brown" })],
  appointment: ["~theme", calendar()],
  trouble: ["~sunset", clipboard({ mark: "" })],
  money: ["~bronze", coins()],
  uniform: ["~orange", worker({ hand: "thumb" })],
  repair: ["~night", wrench()],
  brand: ["~red", shop()],
  // A cover for each service category, such as `category1`.
  ...Object.fromEntries(
    categories.map(({ background, art }, index) => [`category${index + 1}`, [background, art()]]),
  ),
};

/** Videos: [cover, title, seconds for each step, steps]. */
const films = {
  uniform: [
    "uniform",
    "上门形象三步走",
    3,
    ["穿好工服，佩戴工牌", "敲门后退一步，说明来意", "穿上鞋套，铺好工作垫"],
  ],
  appointment: [
    "appointment",
    "如何预约",
    6,
    [
      "接单后两小时内联系客户",
      "核对地址、商品和到货时间",
      "与客户约定上门日期和时段",
      "在订单页保存预约时间",
      "上门前一天再次提醒客户",
    ],
  ],
  lock: [
    "category1",
    "智能锁安装步骤",
    6,
    [
      "确认门厚、开向和锁体尺寸",
      "拆下旧锁，清理导向片",
      "装入新锁体，接好电源线",
      "固定内外面板，装上电池",
      "录入指纹，教客户使用",
    ],
  ],
  dryer: [
    "category3",
    "晾衣机安装步骤",
    6,
    ["确认顶面承重和插座位置", "按模板打孔，装好膨胀螺栓", "挂上主机，接通电源", "调平晾杆，试运行三次"],
  ],
};

const cover = ([fill, art]) =>
  picture(WIDTH, HEIGHT, [
    rect(0, 0, WIDTH, HEIGHT, 0, fill),
    rays(320, 180, 520, "white", 0.08),
    glow(WIDTH, HEIGHT),
    place(art, 220, 80, 200),
  ]);

const titleCard = (fill, art, title) =>
  picture(WIDTH, HEIGHT, [
    rect(0, 0, WIDTH, HEIGHT, 0, fill),
    place(art, 250, 50, 140),
    words(title, 320, 260, 48, "white", { fit: 560 }),
  ]);

const stepCard = (fill, art, text, step, count) =>
  picture(WIDTH, HEIGHT, [
    rect(0, 0, WIDTH, HEIGHT, 0, "white"),
    rect(0, 0, WIDTH, 12, 0, fill),
    place(art, 240, 40, 160),
    circle(72, 270, 30, fill),
    words(String(step), 72, 270, 34, "white"),
    words(text, 122, 270, 34, "text", { anchor: "start", fit: 480 }),
    group({ opacity: 0.7 }, words(`${step} / ${count}`, 48, 44, 24, "slate", { anchor: "start" })),
  ]);

/** Runs in the browser. Records the cards one after the other with a progress bar, and returns the video's bytes. */
async function record({ cards, seconds, width, height }) {
  const canvas = document.body.appendChild(
    Object.assign(document.createElement("canvas"), { width, height }),
  );
  const pen = canvas.getContext("2d");
  const pictures = await Promise.all(
    cards.map(async (svg) => {
      const image = new Image();
      image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`;
      await image.decode();
      return image;
    }),
  );
  const recorder = new MediaRecorder(canvas.captureStream(5), {
    mimeType: "video/mp4;codecs=avc1",
    videoBitsPerSecond: 50_000,
    // More key frames than usual, because players can only jump to a key frame.
    videoKeyFrameIntervalDuration: 3000,
  });
  const parts = [];
  recorder.ondataavailable = ({ data }) => parts.push(data);
  const length = pictures.length * seconds * 1000;
  const begin = performance.now();
  const draw = () => {
    const passed = Math.min(performance.now() - begin, length - 1);
    pen.drawImage(pictures[Math.floor(passed / (seconds * 1000))], 0, 0);
    pen.fillStyle = "#FFC24A";
    pen.fillRect(0, height - 8, (width * passed) / length, 8);
  };
  draw();
  recorder.start();
  const drawing = setInterval(draw, 200);
  await new Promise((over) => setTimeout(over, length));
  clearInterval(drawing);
  await new Promise((stopped) => {
    recorder.onstop = stopped;
    recorder.stop();
  });
  return [...new Uint8Array(await new Blob(parts).arrayBuffer())];
}

/** Uses only one font weight, because each one adds a font to the file. */
const MANUAL = `<style>* { font-weight: 400 }</style><h1 style="text-align: center">产品说明书</h1>
  <h2>安装</h2><ol><li>核对型号和配件</li><li>按图定位并打孔</li><li>固定后试运行</li></ol>
  <h2>保修</h2><p>自安装之日起保修一年。</p>`;

const folder = fileURLToPath(new URL("../../platform/lessons/", import.meta.url));
fs.mkdirSync(folder, { recursive: true });
for (const [name, look] of Object.entries(covers)) fs.writeFileSync(`${folder}${name}.svg`, cover(look));

const browser = await chromium.launch({ executablePath: findChromium() });
const sheet = await browser.newPage();
await sheet.setContent(MANUAL);
await sheet.pdf({
  path: `${folder}manual.pdf`,
  format: "A5",
  margin: { top: "15mm", left: "15mm", right: "15mm" },
});

await Promise.all(
  Object.entries(films).map(async ([name, [look, title, seconds, steps]]) => {
    const [fill, art] = covers[look];
    const cards = [
      titleCard(fill, art, title),
      ...steps.map((text, index) => stepCard(fill, art, text, index + 1, steps.length)),
    ];
    // A window for each video: browsers rarely draw pages in the background.
    const page = await (await browser.newContext()).newPage();
    const film = Buffer.from(await page.evaluate(record, { cards, seconds, width: WIDTH, height: HEIGHT }));
    fs.writeFileSync(`${folder}${name}.mp4`, film);
    console.log(`${name}.mp4 ${Math.round(film.length / 1024)} kB`);
  }),
);
await browser.close();
