// Browsers that simulate phones, and what they ask of the world outside the app.
import { html } from "hono/html";
import { engineerById } from "../world/engineers";
import { showFace } from "../world/faceChecks";
import { addressNear } from "../world/orders";
import { callThrough } from "../world/ownOrders/moves";
import { pay, payments } from "../world/money/payments";
import { noteDeed, outside, phones, type Phone, type PhoneDeed } from "../world/phones";
import { timeText } from "../world/times";
import { newWechatCode } from "../world/wechat";
import type { World } from "../world/world";
import { control, type Section } from "./section";

/**
 * A phone whose `engineerId` leads to no engineer is shown as not signed in.
 */
const ownerOf = (world: World, { engineerId }: Phone) =>
  engineerById(world, engineerId)?.info.name ?? "未登录";

/** Pays the payment whose key is part of this text, such as the order text for Alipay. */
function payWhatIsIn(world: World, text: string) {
  // Takes the first payment whose key occurs anywhere in the text, so the caller needn't know the
  // format around it. Without a match nothing is paid.
  const payment = payments(world).find(({ key }) => text.includes(key));
  if (payment) pay(world, payment.key);
}

/** Returns a control for something the app asks of the phone. It logs the request under the calling phone. */
const deed = (name: string, outcome: (world: World) => unknown) =>
  control(({ world, body, phoneId }) => {
    // The outcome is worked out before logging, because the log entry contains the answer.
    // `answer` comes after the body's fields and so replaces one of the same name.
    const answer = outcome(world);
    noteDeed(world, phoneId, name, { ...body, answer });
    return answer;
  });

/** The link with which Alipay returns to the app after a failed face check. */
const FACE_CHECK_FAILED = "qlvn://alipayUserFaceVerify?errorCode=FACE_FAIL&msg=未检测到人脸";

/**
 * Limits only the list on the page. `reads.phones` returns all the deeds of a phone.
 */
const SHOWN = 8;

/**
 * Cuts off 11 characters, the length of a date such as "2024-05-01" and the space after it, to
 * leave the time of day.
 */
const line = ({ at, deed, detail }: PhoneDeed) =>
  html`<li>${timeText(new Date(at)).slice(11)} ${deed} <code>${JSON.stringify(detail)}</code></li>`;

export default {
  title: "手机",
  live: true,
  view: (world) =>
    html` ${[...phones(world).values()].map(
      (phone) =>
        html` <h3>
            ${ownerOf(world, phone)} <small>${phone.id}${phone.listeners.size ? "，可接收推送" : ""}</small>
          </h3>
          <ul>
            ${phone.deeds.slice(0, SHOWN).map(line)}
          </ul>`,
    )}
    ${phones(world).size ? "" : html`<p>在浏览器中打开 App 并登录后，手机会出现在这里。</p>`}`,
  reads: {
    // Picks three fields and so leaves out `listeners`, of which the page only needs to know
    // whether there are some.
    phones: (world) =>
      [...phones(world).values()].map(({ id, engineerId, deeds }) => ({ id, engineerId, deeds })),
  },
  controls: {
    pay: control<{ orderInfo: unknown }>(({ world, body, phoneId }) => {
      // Read once, so that the log, the payment and the answer agree on the same result.
      const result = outside(world).payment;
      noteDeed(world, phoneId, "pay", { ...body, result });
      // `orderInfo` can have any type, so it is turned into JSON text in which the key can be
      // searched. The fallback matters because `JSON.stringify(undefined)` returns undefined and
      // not a text.
      if (result === "success") payWhatIsIn(world, JSON.stringify(body.orderInfo ?? ""));
      // Only "fail" comes with a message. Like "cancel", it leaves the payment unpaid.
      return result === "fail" ? { result, message: "余额不足" } : { result };
    }),
    miniProgram: control<{ path: string }>(({ world, body, phoneId }) => {
      const { otherApps, payment } = outside(world);
      const result = otherApps === "installed" ? "success" : "notInstalled";
      noteDeed(world, phoneId, "miniProgram", { ...body, result });
      // Opening a mini program counts as paying only if the path contains this page name. Other
      // paths, or none, just open it.
      const isPaid = payment === "success" && body.path?.includes("wxPayMiddlePage");
      // Both settings must allow the payment. If `payment` is "success" but the other apps are
      // "notInstalled", nothing is paid and the app gets "notInstalled".
      if (result === "success" && isPaid) payWhatIsIn(world, body.path ?? "");
      return { result };
    }),
    weChatShare: deed("weChatShare", (world) => ({
      result: outside(world).otherApps === "installed" ? "success" : "notInstalled",
    })),
    wechatSignIn: deed("wechatSignIn", (world) => {
      const { wechatAccount: account } = outside(world);
      // A refused sign-in has no code at all. For "chen" and "newcomer" a new code is made for
      // that account, and the app gets only the code.
      return account === "cancel" ? { result: "cancel" } : { code: newWechatCode(world, account) };
    }),
    doorSignIn: deed("doorSignIn", (world) =>
      outside(world).doorSignIn === "success"
        ? { success: true, result: "stand-in", errorCode: "", errorMsg: "" }
        : { success: false, result: "", errorCode: "OUT_OF_RANGE", errorMsg: "不在签到范围内" },
    ),
    openApp: control<{ url: string }>(({ world, body, phoneId }) => {
      const { otherApps, face } = outside(world);
      const result = otherApps === "installed" ? "success" : "notInstalled";
      noteDeed(world, phoneId, "openApp", { ...body, result });
      // Only "self" passes true: "somebodyElse" and "error" both count as a failed check. The call
      // doesn't depend on `result`, so it also happens when the other apps are "notInstalled".
      const faceCheck = showFace(world, body.url ?? "", face === "self");
      // The failure link needs both a truthy answer from `showFace` and the setting "error". With
      // "somebodyElse" the link stays empty, although the check got false as well.
      return { result, link: faceCheck && face === "error" ? FACE_CHECK_FAILED : "" };
    }),
    call: control<{ number: string }>(({ world, body, phoneId }) => {
      const { customer, callRecord } = outside(world);
      const answer = { result: "success", customer };
      noteDeed(world, phoneId, "call", { ...body, answer });
      // With `callRecord` set to "lost" the app still gets "success" and the phone's log shows the
      // call, but `callThrough` isn't reached. Its last argument is true only for "answers", so
      // "misses" and "refuses" both pass false.
      if (callRecord === "kept") callThrough(world, body.number ?? "", customer === "answers");
      return answer;
    }),
    sms: deed("sms", () => ({ result: "success" })),
    calendar: deed("calendar", () => ({ result: "success" })),
    addressOf: control<{ longitude: number; latitude: number }>(
      ({ world, body: { longitude: long = 0, latitude: lat = 0 } }) => addressNear(world, { long, lat }),
    ),
  },
} satisfies Section;
