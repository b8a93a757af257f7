import { html, raw } from "hono/html";

/** Records that a page of the web front end posts to the app around it. */
const MESSAGES: Record<string, object> = {
  分享: { msgType: "share", shareData: { url: "https://example.com/", title: "分享标题", desc: "分享说明" } },
  保存图片: { msgType: "saveImage", imageUrl: "/tvd/appnew/static/imgs/qlvnIcon.png" },
  联系客服: { msgType: "callCustomerService" },
  刷新配置: { msgType: "updateCommonConfig" },
  获取定位: { msgType: "getLocation" },
  打开地图: { msgType: "openMapApp", data: { dlat: 30.2741, dlon: 120.1551, dname: "杭州市民中心" } },
  申请相机权限: { msgType: "getAuthForApp", authName: "CAMERA" },
};

const SCRIPT = `
const told = document.querySelector("output");
document.addEventListener("click", ({ target }) => {
  const { message } = target.dataset;
  if (message) window.parent.postMessage(JSON.parse(message), "*");
});
// The app calls these by name.
for (const name of ["appPlusPostMsgToH5", "appPlusNativeAuthMsg", "updateAppnewWebViewData"]) {
  window[name] = (text = "") => { told.textContent += name + " " + text + "\\n"; };
}
`;

/** Stands for a page of the web front end: says what it was opened with, and can talk to the app. */
export const standInPage = (path: string, query: Record<string, string>) => {
  const name = path.split("/").findLast(Boolean) ?? "";
  return html`<!doctype html>
<html lang="zh-CN">
  <meta charset="utf-8" />
  <meta name="viewport" content="width=device-width, initial-scale=1" />
  <title>${query.title ?? name}</title>
  <style>
    body { margin: 0; padding: 20px; font: 15px/1.6 system-ui, sans-serif; color: #1f2733; overflow-wrap: anywhere; }
    h1 { margin: 0; font-size: 20px; }
    p, dt { color: #5d6878; }
    dl { display: grid; grid-template-columns: auto 1fr; gap: 4px 12px; }
    dd { margin: 0; }
    button { min-height: 40px; margin: 0 4px 8px 0; padding: 4px 14px; font: inherit; }
    button { border: 0; border-radius: 8px; background: #e5eefc; color: #0b55ba; }
    output { display: block; white-space: pre-wrap; }
  </style>
  <h1>${name}</h1>
  <p>这是网页 ${path} 的占位页。</p>
  <dl>${Object.entries(query).map(([key, value]) => html`<dt>${key}</dt><dd>${value}</dd>`)}</dl>
  ${Object.entries(MESSAGES).map(
    ([label, message]) => html`<button data-message="${JSON.stringify(message)}">${label}</button>`,
  )}
  <output></output>
  <script>${raw(SCRIPT)}</script>
</html>`;
};
