import { expect, test, type Page } from "@playwright/test";
import { serveTrial } from "./trial";

const address = serveTrial("safeHtml");

declare const opened: string[];
declare const show: (html: string, isForeign?: boolean) => void;

let texts = 0;

async function render(page: Page, html: string, isForeign = false) {
  const mark = `text ${++texts}:`;
  await page.evaluate(([html, isForeign]) => show(html, isForeign), [mark + html, isForeign] as const);
  const box = page.locator(".safe-html");
  await expect(box).toContainText(mark);
  return box;
}

test("removes everything from a server text that runs code, sends data or leaves its box", async ({
  page,
}) => {
  const hostile = [
    `<script>hit = 1</script>`,
    `<img src="x:" onerror="hit = 1">`,
    `<svg onload="hit = 1"><a xlink:href="javascript:hit = 1"><text>x</text></a></svg>`,
    `<math><mtext><table><mglyph><style><!--</style><img title="--&gt;&lt;img src=1 onerror=hit=1&gt;">`,
    `<a href="javascript:hit = 1">x</a><a href="java&#10;script:hit = 1">x</a><a href="data:text/html,x">x</a>`,
    `<a href="qlvn://x">x</a><a href="/tvd/appnew/">x</a>`,
    `<img src="x:" usemap="#m"><map name="m"><area shape="default" href="https://example.com/"></map>`,
    `<iframe src="about:blank" srcdoc="<script>parent.hit = 1</script>"></iframe><object data="x"></object><embed src="x">`,
    `<form action="/x"><input name="pswd"><button>x</button></form>`,
    `<style>* { display: none !important }</style><link rel="stylesheet" href="x"><meta http-equiv="refresh" content="0">`,
    `<div style="position: fixed !important; inset: 0; z-index: 9999999">x</div>`,
    `<b id="hit">x</b><img name="hit" src="x:">`,
    `<div style="margin-top: -900px; height: 900px">x</div>`,
  ];
  await page.goto(address());
  await page.evaluate(() => (document.body.style.paddingTop = "200px"));
  for (const html of hostile) {
    const box = await render(page, html);
    for (const link of await box.locator("a").all()) await link.dispatchEvent("click");
    const left = await box.evaluate((element) => {
      const bad =
        "script, style, link, meta, iframe, object, embed, form, input, button, svg, math, map, area, a[href]";
      const handlers = [...element.querySelectorAll("*")].flatMap((child) => child.getAttributeNames());
      const above = document.elementFromPoint(100, 100);
      return {
        elements: element.querySelectorAll(bad).length,
        handlers: handlers.filter((name) => name.startsWith("on")),
        covered: element.contains(above),
        hit: "hit" in window,
        opened: opened.length,
      };
    });
    expect(left, html).toEqual({ elements: 0, handlers: [], covered: false, hit: false, opened: 0 });
  }
});

test("fits a server text to the screen, opens its links in the app and enlarges its pictures", async ({
  page,
}) => {
  const picture = (colour: string) =>
    `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" width="900" height="300"><rect width="900" height="300" fill="${colour}"/></svg>`)}`;
  await page.goto(address());
  const box = await render(
    page,
    `<a href="https://example.com/a?b=1&amp;c=2">rules</a>
     <img src="${picture("red")}" style="width: 900px; height: 300px"><img src="${picture("blue")}" width="60">
     <table><tr>${"<td>a long cell without end</td>".repeat(12)}</tr></table>`,
  );
  await box.getByText("rules").tap();
  expect(await page.evaluate(() => opened.map(decodeURIComponent))).toEqual([
    "https://example.com/a?b=1&c=2",
  ]);

  const pictures = box.locator("img");
  expect(await pictures.first().boundingBox()).toMatchObject({ width: 375, height: 125 });
  expect(await pictures.last().boundingBox()).toMatchObject({ width: 60, height: 20 });
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(375);
  expect(
    await box.locator("table").evaluate(({ parentElement }) => (parentElement?.scrollWidth ?? 0) > 375),
  ).toBe(true);

  await pictures.last().tap();
  await expect(page.getByText("2 / 2")).toBeVisible();
});

test("loads only the platform's pictures in a merchant's text, and offers links to others", async ({
  page,
}) => {
  const url = "https://stranger.example/a.png";
  const requested: string[] = [];
  await page.route("**/a.png*", (route) => {
    requested.push(route.request().url());
    return route.fulfill({ status: 404 });
  });
  await page.goto(address());
  const own = `${new URL(address()).origin}/a.png`;
  const loading = [
    `<img src="${url}">`,
    `<img src="//stranger.example/a.png">`,
    `<img srcset="${url} 2x">`,
    `<picture><source srcset="${url}"><img></picture>`,
    `<video poster="${url}" src="${url}"></video>`,
    `<table background="${url}"><tr><td background="${url}">x</td></tr></table>`,
    `<p style="background:url(${url})">x</p>`,
    `<p style="background:u\\72l(${url})">x</p>`,
    `<p style="background-image:image-set('${url}' 1x)">x</p>`,
  ];
  const box = await render(page, `${loading.join("")}<img src="${own}">`, true);
  await expect.poll(() => requested).toContain(own);
  // The browser may request a missing picture again.
  expect(new Set(requested)).toEqual(new Set([own]));

  await box.getByText("查看图片").first().tap();
  expect(await page.evaluate(() => opened.map(decodeURIComponent))).toEqual([url]);
});

test("runs no code from markup in the app, even if that markup was not cleaned", async ({ page }) => {
  await page.goto("/tvd/appnew/pages/login/login");
  await page.getByRole("button", { name: "登录", exact: true }).waitFor();
  const refused = page.waitForEvent("console", (message) => /Content Security Policy/.test(message.text()));
  await page.evaluate(() => {
    document.body.insertAdjacentHTML(
      "beforeend",
      `<img src="x:" onerror="hit = 1"><iframe srcdoc="<script>parent.hit = 1</script>"></iframe>
       <a id="run" href="javascript:void(hit = 1)">x</a>`,
    );
    document.getElementById("run")?.click();
  });
  await refused;
  await page.waitForTimeout(200);
  expect(await page.evaluate(() => "hit" in window)).toBe(false);
});
