// Everything outside the app: how it reacts to the phone, and what it sends to phones.
import { html } from "hono/html";
import type { RedirectTarget } from "@/apis/records/common";
import { refuse } from "../refusal";
import { outside, pushPayload, sendToPhones, type Outside } from "../world/phones";
import { choice } from "./fields";
import { control, type Section } from "./section";

/**
 * The keys are stored as settings and the values are labels for the form. The phone controls
 * compare the settings with keys such as "success" and "fail", so renaming a key here changes what
 * those controls do.
 */
const PAYMENT = { success: "成功", cancel: "取消", fail: "余额不足" };
const WECHAT = { chen: "陈建国", newcomer: "未注册", cancel: "拒绝授权" };
const FACES = { self: "本人", somebodyElse: "非本人", error: "认证出错" };
const OTHER_APPS = { installed: "已安装", notInstalled: "未安装" };

interface PushOrder extends Omit<RedirectTarget, "query"> {
  content: string;
  /**
   * Wider than in `RedirectTarget`, because a form field can only send text. `readQuery` turns it
   * back into a record.
   */
  query: RedirectTarget["query"] | string;
  /** The phone that gets the notification; undefined for all connected phones. */
  phoneId: string;
  /** False if the notification only arrives and nobody taps it. */
  opened: boolean;
  channel: "push" | "vendor";
}

/** Reads the page's parameters: a JSON text from the form on `/other-side`, a record from tests. */
function readQuery(query: PushOrder["query"]): RedirectTarget["query"] {
  // Anything but a text passes unchanged, including undefined when the body has no `query`.
  if (typeof query !== "string") return query;
  try {
    // An empty field counts as `{}`, because `JSON.parse` throws on an empty text.
    return JSON.parse(query || "{}");
  } catch {
    return refuse("页面参数不是 JSON");
  }
}

export default {
  title: "手机以外",
  view: (world) => {
    // The current settings are read on each rendering, so every choice in the form starts with the
    // value in force.
    const { payment, wechatAccount, followsAccount, otherApps, doorSignIn, face } = outside(world);
    const { customer, callRecord, callScreenshot } = outside(world);
    // The names in the first form must equal the keys of `Outside`, because the `outside` control
    // copies the body onto the settings as it is. A setting that the body leaves out keeps its
    // value.
    return html` <form data-do="outside">
        ${choice("支付", "payment", payment, PAYMENT)}
        ${choice("微信账号", "wechatAccount", wechatAccount, WECHAT)}
        ${choice("微信公众号", "followsAccount", followsAccount, { yes: "已关注", no: "未关注" })}
        ${choice("其他应用", "otherApps", otherApps, OTHER_APPS)}
        ${choice("上门打卡", "doorSignIn", doorSignIn, { success: "成功", fail: "失败" })}
        ${choice("人脸认证", "face", face, FACES)}
        ${choice("客户电话", "customer", customer, { answers: "接听", misses: "未接", refuses: "拒接" })}
        ${choice("通话记录", "callRecord", callRecord, { kept: "正常", lost: "未生成" })}
        ${choice("通话截图", "callScreenshot", callScreenshot, { accepted: "通过", refused: "不通过" })}
        <button>保存</button>
      </form>
      <form data-do="sendPush">
        <label>标题 <input name="title" value="您有新的订单" /></label>
        <label>内容 <input name="content" value="点击查看订单大厅" /></label>
        <label>打开页面 <input name="pageName" value="task" /></label>
        <label>页面参数 <input name="query" value='{"type":"grab"}' /></label>
        <button>发送推送并点开</button>
      </form>
      <form data-do="sendLaunchLink">
        <label>启动链接 <input name="link" value="qlvn://" /></label>
        <button>从其他应用打开</button>
      </form>`;
  },
  controls: {
    outside: control<Outside>(({ world, body }) => Object.assign(outside(world), body)),
    sendPush: control<PushOrder>(({ world, body }) => {
      // What remains in `target` is the page to open, such as `pageName`. `title` and `content`
      // are kept apart because they describe the notification and not the page.
      const { title = "", content = "", phoneId, opened = true, channel = "push", query, ...target } = body;
      // The query is read before anything is sent, so a text that isn't JSON is refused and
      // reaches no phone.
      const payload = pushPayload({ ...target, query: readQuery(query) });
      // The vendor channel carries only the payload. It returns before `opened`, `title` and
      // `content` are used, so these have no effect on it.
      if (channel === "vendor") return { reached: sendToPhones(world, { kind: "vendor", payload }, phoneId) };
      const event = opened ? "onNotificationOpened" : "onNotification";
      // A tapped notification carries the payload as JSON text in `extraStr`. One that only
      // arrives carries title and content, so the page to open isn't part of it.
      const data: Record<string, string> = opened
        ? { extraStr: JSON.stringify(payload) }
        : { title, content };
      return { reached: sendToPhones(world, { kind: "push", answer: { event, data } }, phoneId) };
    }),
    sendLaunchLink: control<{ link: string; phoneId: string }>(({ world, body }) => ({
      reached: sendToPhones(world, { kind: "launchLink", link: body.link ?? "" }, body.phoneId),
    })),
  },
} satisfies Section;
