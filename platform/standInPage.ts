import { html, raw } from "hono/html";
import { isVideoCourse } from "./world/courses";
import { appPicture } from "./world/pictures";

type Message = Record<string, unknown> & { msgType?: string };

/** An example of every kind of message that a page can post to the app around it. */
const messages = (origin: string): Record<string, Message> => ({
  分享: {
    msgType: "share",
    shareData: {
      url: "/tvd/mh5/?page=shared",
      title: "分享标题",
      desc: "分享说明",
      shareApiName: "attendShare",
    },
  },
  保存图片: { msgType: "saveImage", imageUrl: appPicture("qlvnIcon.png", origin) },
  联系客服: { msgType: "callCustomerService" },
  刷新配置: { msgType: "updateCommonConfig" },
  获取定位: { msgType: "getLocation" },
  打开地图: { msgType: "openMapApp", data: { dlat: 30.2741, dlon: 120.1551, dname: "杭州市民中心" } },
  申请相机权限: { msgType: "getAuthForApp", authName: "CAMERA" },
  生成图片: { msgType: "generateImage", imageUrl: appPicture("qlvnIcon.png", origin) },
  三方打卡成功: { msgType: "dodSignIn", data: { singinResult: true, type: 1, singinCheck: [] } },
  三方打卡失败: {
    msgType: "dodSignIn",
    data: { singinResult: false, type: 1, singinCheck: [{ reasonDesc: "距离客户地址过远" }] },
  },
  上传附件: {
    msgType: "uploadFile",
    data: { msgType: "uploadFile", fileList: [appPicture("qlvnIcon.png", origin)] },
  },
  推送站内通知: {
    msgType: "store_commit",
    commitName: "SET_POPUP_NOTIFY_DATA",
    data: [{ title: "网页通知", content: "来自网页的一条通知" }],
  },
  显示小程序图: { msgType: "store_commit", commitName: "SET_MINIPROGRAMSHOW", data: "微信小程序也能接单" },
  刷新订单配置: { msgType: "store_dispatch", dispatchName: "getOrderConfig" },
  显示提示: { msgType: "useCommonUtil", utilName: "toast", data: "网页发来的提示" },
  修改标题栏: { title: "新标题", color: "#ffffff", fontColor: "#000000" },
});

/** Pages that the app has itself. The stand-in asks the app to open them in its place. */
const NATIVE_PAGES = [
  "orderOfferPage",
  "gongniuRepairPage",
  "autoOfferSetting",
  "newClassDetail",
  "installClassDetail",
];

function nativePageMessage({ page, ...query }: Record<string, string>): Message | undefined {
  if (!page || !NATIVE_PAGES.includes(page)) return undefined;
  const own = Object.entries(query).filter(([key]) => key !== "token" && !key.startsWith("analytics"));
  // The app's page for beginners' courses only plays videos.
  const path = page === "newClassDetail" && !isVideoCourse(query.id) ? "classDetail" : page;
  const target = { path, query: Object.fromEntries(own), jumpMethod: "redirectTo" };
  // Not `goOtherPage`, which ignores a call right after another one.
  return { msgType: "useCommonUtil", utilName: "handleOtherPage", data: target };
}

const SCRIPT = `
const output = document.querySelector("output");
const post = (message) => window.parent.postMessage(JSON.parse(message), "*");
document.addEventListener("click", ({ target }) => {
  if (target.dataset.message) post(target.dataset.message);
});
// The app calls these functions of a web page. Here they only show that they were called.
const functions = [
  "appPlusPostMsgToH5",
  "appPlusNativeAuthMsg",
  "updateAppnewWebViewData",
  "onParentAppShowForAnalytics",
  "onParentAppHideForAnalytics",
];
for (const name of functions) {
  window[name] = (text = "") => { output.textContent += name + " " + text + "\\n"; };
}
const { handOver } = document.querySelector("h1").dataset;
if (handOver) post(handOver);
`;

/** Address of the page with all licences, which the app's build writes. The page that lists the SDKs links to it. */
const LICENSES = "/tvd/appnew/licenses.html";

/** Stand-in for a page of the web front end. It shows its parameters and has a button for each message to the app. */
export const standInPage = (path: string, query: Record<string, string>, origin: string) => {
  const name = query.page ?? path.split("/").findLast(Boolean) ?? "";
  const native = nativePageMessage(query);
  return html`<!doctype html>
    <html lang="zh-CN">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <title>${query.title ?? name}</title>
      <style>
        body {
          margin: 0;
          padding: 20px;
          font:
            15px/1.6 system-ui,
            sans-serif;
          color: #1f2733;
          overflow-wrap: anywhere;
        }
        h1 {
          margin: 0;
          font-size: 20px;
        }
        p,
        dt {
          color: #5d6878;
        }
        dl {
          display: grid;
          grid-template-columns: auto 1fr;
          gap: 4px 12px;
        }
        dd {
          margin: 0;
        }
        button {
          min-height: 40px;
          margin: 0 4px 8px 0;
          padding: 4px 14px;
          font: inherit;
          border: 0;
          border-radius: 8px;
          background: #e5eefc;
          color: #0b55ba;
        }
        output {
          display: block;
          white-space: pre-wrap;
        }
      </style>
      <h1 data-hand-over="${native ? JSON.stringify(native) : ""}">${name}</h1>
      <p>这是网页 ${path} 的占位页。</p>
      ${name === "thirdSDKList" && html`<p><a href="${LICENSES}">开源软件许可</a></p>`}
      <dl>
        ${Object.entries(query).map(
          ([key, value]) =>
            html`<dt>${key}</dt>
              <dd>${/^https?:/.test(value) ? html`<a href="${value}">${value}</a>` : value}</dd>`,
        )}
      </dl>
      ${Object.entries(messages(origin)).map(
        ([label, message]) => html`<button data-message="${JSON.stringify(message)}">${label}</button>`,
      )}
      <output></output>
      <script>
        ${raw(SCRIPT)};
      </script>
    </html>`;
};
