/*
 * Mounts the WeChat sign-in view and follows a tap on the phone number button to the `login`
 * request and the page that opens next. The request, the toast and the navigation are mocked, but
 * the store's commits are real, so `beforeEach` sets the state the view starts from and
 * `tapNumberButton` supplies the agreement and the code.
 */
import { flushPromises, mount } from "@vue/test-utils";
import { beforeEach, expect, test, vi } from "vitest";
import { $apis } from "@/apis";
import { goOtherPage, toast } from "@/common/utils";
import { phone } from "@/kit";
import { pageKey } from "@/kit/pages/hooks";
import { $store } from "@/store";
import MpWeiXinLogin from "./mpWeiXinLogin.vue";

vi.mock("@/apis", () => ({ $apis: { login: vi.fn() } }));
vi.mock("@/common/utils", async () => ({
  ...(await import("@/common/utils/addresses")),
  toast: vi.fn(),
  goOtherPage: vi.fn(),
}));

beforeEach(() => {
  // Without this, sign-ins recorded in one test would count in the `not.toHaveBeenCalled` of
  // another.
  vi.clearAllMocks();
  vi.spyOn($store, "dispatch").mockResolvedValue(undefined);
  vi.spyOn(phone, "wechatSignIn").mockResolvedValue({ code: "W" });
  $store.commit("SET_PLATFORMTYPE", "smallRoutine");
  // Stored URL-encoded; the `inviteCode` Q7 expected in the request comes from this link.
  $store.commit("SET_REDIRECTURL", encodeURIComponent("/pages/index/index?inviteCode=Q7"));
});

const answers = (data: object) => vi.mocked($apis.login).mockResolvedValue({ success: true, data, msg: "" });

/** Taps WeChat's own button, which passes a code for the phone number by an event. */
async function tapNumberButton({ agreed, code }: { agreed: boolean; code?: string }) {
  const page = { options: {}, hooks: new Map() };
  const global = { provide: { [pageKey as symbol]: page }, mocks: { $mAssetsPath: {} } };
  const view = mount(MpWeiXinLogin, { global });
  await view.get("input").setValue(agreed);
  const event = Object.assign(new Event("getphonenumber"), { detail: { code } });
  view.get("[open-type]").element.dispatchEvent(event);
  // Lets the pending promises settle, so the assertions see the outcome of the whole sign-in.
  await flushPromises();
}

// The first case lacks both the code and the agreement, and the message about the number must win.
test.each([
  ["the number", { agreed: false }, "已拒绝获取手机号"],
  ["the agreement", { agreed: false, code: "M" }, "请先阅读并勾选《Qelvano工程师服务协议》"],
])("sends nothing in the mini program without %s", async (_, tap, message) => {
  await tapNumberButton(tap);
  expect(toast).toHaveBeenCalledWith(message);
  expect($apis.login).not.toHaveBeenCalled();
});

test.each([
  ["regType", { isNewUser: 1 }],
  ["home", {}],
])("opens %s in the mini program if the servers answer the number with %j", async (path, answer) => {
  answers(answer);
  // Starts as a tourist, so that the last assertion proves the flag was cleared.
  $store.commit("SET_ISTOURIST", true);
  await tapNumberButton({ agreed: true, code: "M" });
  expect($apis.login).toHaveBeenCalledWith({ wxCode: "W", mobileCode: "M", inviteCode: "Q7" });
  expect(goOtherPage).toHaveBeenCalledWith({ path, jumpMethod: "reLaunch" });
  expect($store.state.istourist).toBe(false);
});
