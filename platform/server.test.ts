// @vitest-environment node
import { afterAll, beforeAll, expect, test } from "vitest";
import { serve, type Running } from "./server";

let platform: Running;
beforeAll(async () => void (platform = await serve()));
afterAll(() => platform.close());

let worlds = 0;

/** Someone who talks to a fresh world of his own. */
function newcomer() {
  const cookie = `world=test-${(worlds += 1)}`;
  let token = "";
  const ask = (path: string, init: RequestInit) =>
    fetch(`http://127.0.0.1:${platform.port}${path}`, {
      ...init,
      headers: { cookie, qlvnAppToken: token, ...init.headers },
    });
  const call = async (path: string, fields = {}) => {
    const answer = await ask(path, { method: "POST", body: new URLSearchParams(fields) });
    return { status: answer.status, ...(await answer.json()) };
  };
  return {
    ask,
    call,
    otherSide: (control: string, body = {}) =>
      ask(`/other-side/api/${control}`, {
        method: "POST",
        body: JSON.stringify(body),
        headers: { "Content-Type": "application/json" },
      }),
    async signIn(mobile = "13800000001") {
      const answer = await call("/tvd/wxuser/login", { loginType: "password", mobile, password: "123456" });
      token = answer.data?.loginInfo?.token ?? "";
      return answer;
    },
  };
}

const CHECK = "/tvd/wxuser/validateToken";

test("a session ends with code 102, a removed account with 101", async () => {
  const { call, signIn, otherSide } = newcomer();
  expect(await call(CHECK)).toMatchObject({ success: false, errorCode: 102 });
  await signIn();
  expect(await call(CHECK)).toMatchObject({ success: true });
  await call("/tvd/appuser/logout");
  expect(await call(CHECK)).toMatchObject({ errorCode: 102 });
  await signIn();
  await otherSide("expireSession", { mobile: "13800000001" });
  expect(await call(CHECK)).toMatchObject({ errorCode: 102 });
  await signIn();
  await otherSide("removeAccount", { mobile: "13800000001" });
  expect(await call(CHECK)).toMatchObject({ errorCode: 101 });
});

test("a barred account and a guessed password stay outside", async () => {
  const { call, signIn, otherSide } = newcomer();
  expect(await signIn("13800000003")).toMatchObject({ success: false, msg: expect.stringContaining("封禁") });
  const guess = { loginType: "password", mobile: "13800000001", password: "wrong" };
  for (let tries = 0; tries < 5; tries += 1) await call("/tvd/wxuser/login", guess);
  expect(await signIn()).toMatchObject({ success: false, msg: expect.stringContaining("次数过多") });
  await otherSide("turnClock", { minutes: 11 });
  expect(await signIn()).toMatchObject({ success: true });
});

test("a code from the captcha on registers an account once", async () => {
  const { ask, call } = newcomer();
  const mobile = "13900000000";
  const requestCode = async (captchaVal?: string) => {
    const captcha = await (await ask("/jtvd/m/user/settingCenter/captcha", {})).json();
    const { captchas } = await (await ask("/other-side/api/codes", {})).json();
    const fields = {
      mobile,
      action: "register",
      captchaKey: captcha.data.key,
      captchaVal: captchaVal ?? captchas[0].answer,
    };
    return call("/tvd/wxuser/getLoginDynamicCode", fields);
  };
  expect(await requestCode("99")).toMatchObject({ success: false });
  expect(await requestCode()).toMatchObject({ success: true });
  const { sms } = await (await ask("/other-side/api/codes", {})).json();
  const account = { mobile, password: "secret", vCode: sms[0].code };
  expect(await call("/tvd/wxuser/bindUser", { ...account, vCode: "000000" })).toMatchObject({
    success: false,
  });
  expect(await call("/tvd/wxuser/bindUser", account)).toMatchObject({ success: true });
  expect(await call("/tvd/wxuser/bindUser", account)).toMatchObject({
    msg: expect.stringContaining("已注册"),
  });
  const signIn = { loginType: "password", mobile, password: "secret" };
  expect(await call("/tvd/wxuser/login", signIn)).toMatchObject({ data: { loginInfo: { status: 1 } } });
});

test.each([
  ["a refusal", { refusal: { msg: "忙", errorCode: 7 } }, { success: false, msg: "忙", errorCode: 7 }],
  ["a status", { status: 503 }, { status: 503 }],
  ["a strange body", { body: ["no envelope"] }, { 0: "no envelope" }],
  ["no answer", { noAnswer: true }, "fetch failed"],
])("trouble strikes the named operation once: %s", async (_, trouble, expected) => {
  const { call, signIn, otherSide } = newcomer();
  await signIn();
  await otherSide("trouble", { operation: "validateToken", times: 1, ...trouble });
  expect(await call("/tvd/appuser/saveJavaSession")).toMatchObject({ success: true });
  const outcome = await call(CHECK).catch((error: Error) => error.message);
  if (typeof expected === "string") expect(outcome).toBe(expected);
  else expect(outcome).toMatchObject(expected);
  expect(await call(CHECK)).toMatchObject({ success: true });
});

test("an order is grabbed by the first and leaves the hall", async () => {
  const { call, signIn } = newcomer();
  await signIn();
  const list = "/tvd/apporder/getCareFreeOrderList";
  const { orderNo } = (await call(list)).data.orders[0];
  expect(await call("/tvd/apporder/grabOrder", { orderNo })).toMatchObject({ success: true });
  expect(await call(list, { orderNo })).toMatchObject({ data: { orders: [] } });
  expect(await call("/tvd/apporder/grabOrder", { orderNo })).toMatchObject({ success: false });
});

const FORGED = btoa(JSON.stringify({ expire: 9_999_999_999, folder: "userImage" }));

test.each([
  ["a picture", "userImage/file/1.jpg", {}, "inline"],
  ["a page with a script", "userImage/file/1.html", {}, "attachment"],
  ["a way up", "userImage/../other/1.jpg", {}, "refused"],
  ["another folder", "userImageX/1.jpg", {}, "refused"],
  ["a forged policy", "userImage/1.jpg", { policy: FORGED }, "refused"],
])("an upload stays in its folder and is handed out safely: %s", async (_, key, forged, outcome) => {
  const { ask, call, signIn } = newcomer();
  await signIn();
  const { data: policy } = await call("/tvd/wxupload/oss", { subDir: "userImage", folderName: "file" });
  const form = new FormData();
  for (const [field, value] of Object.entries({ ...policy, ...forged, key })) form.set(field, String(value));
  form.set("file", new File(["<script>"], "photo"));
  const answer = await ask(new URL(policy.host).pathname, { method: "POST", body: form });
  expect(answer.status).toBe(outcome === "refused" ? 403 : 200);
  if (outcome === "refused") return;
  const { url } = await answer.json();
  expect(url.split("com/")).toEqual([expect.any(String), key]);
  const { headers } = await ask(new URL(url).pathname, {});
  expect(headers.get("content-disposition")).toBe(outcome);
  expect(headers.get("x-content-type-options")).toBe("nosniff");
});
