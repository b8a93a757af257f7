// @vitest-environment node
import { readdirSync, readFileSync } from "node:fs";
import { get } from "node:http";
import { afterAll, beforeAll, expect, test } from "vitest";
import { serve, type Running } from "./server";

let platform: Running;
beforeAll(async () => void (platform = await serve()));
afterAll(() => platform.close());

let worlds = 0;

/** Returns functions that send requests to a new world on the platform. */
function newcomer() {
  const cookie = `world=test-${(worlds += 1)}`;
  let token = "";
  const ask = (path: string, init: RequestInit) =>
    fetch(`http://127.0.0.1:${platform.port}${path}`, {
      ...init,
      headers: { cookie, qlvnAppToken: token, ...init.headers },
    });
  const call = async (path: string, fields = {}, headers = {}) => {
    const answer = await ask(path, { method: "POST", body: new URLSearchParams(fields), headers });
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

test("answers with code 102 after a session has ended, and with 101 after the account was removed", async () => {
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

test("refuses the controls of the other side to pages of other addresses", async () => {
  const { ask } = newcomer();
  const own = `http://127.0.0.1:${platform.port}`;
  const answers = [own, "https://evil.tld", `http://127.0.0.1:${platform.port + 1}`, "null"].map((Origin) =>
    ask("/other-side/api/reset", { method: "POST", body: "{}", headers: { Origin } }),
  );
  expect((await Promise.all(answers)).map(({ status }) => status)).toEqual([200, 403, 403, 403]);
});

test("answers only under names of this machine, and forbids other websites to show its pages in a frame", async () => {
  const statusFor = (host: string) =>
    new Promise((resolve, reject) => {
      // `fetch` does not let callers choose the host name.
      get({ port: platform.port, path: "/other-side", headers: { host } }, (answer) => {
        answer.resume();
        resolve([answer.statusCode, answer.headers["content-security-policy"]]);
      }).on("error", reject);
    });
  const own = [200, "frame-ancestors 'self'"];
  for (const host of ["localhost:5180", "127.0.0.1", "[::1]:5180", "10.0.2.2:5180"])
    expect(await statusFor(host), host).toEqual(own);
  for (const host of ["evil.tld", "127.0.0.1.evil.tld", "localhost.evil.tld:5180"])
    expect(await statusFor(host), host).toEqual([403, undefined]);
});

test("refuses to sign in a barred account, and any account after five wrong passwords", async () => {
  const { call, signIn, otherSide } = newcomer();
  expect(await signIn("13800000003")).toMatchObject({ success: false, msg: expect.stringContaining("封禁") });
  const guess = { loginType: "password", mobile: "13800000001", password: "wrong" };
  for (let tries = 0; tries < 5; tries += 1) await call("/tvd/wxuser/login", guess);
  expect(await signIn()).toMatchObject({ success: false, msg: expect.stringContaining("次数过多") });
  await otherSide("turnClock", { minutes: 11 });
  expect(await signIn()).toMatchObject({ success: true });
});

test("registers an account once, with a captcha and an SMS code", async () => {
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
  ["an unexpected body", { body: ["no envelope"] }, { 0: "no envelope" }],
  ["no answer", { noAnswer: true }, "fetch failed"],
  ["a lost answer", { answerLost: true }, "fetch failed"],
])("causes trouble once for the named operation: %s", async (_, trouble, expected) => {
  const { call, signIn, otherSide } = newcomer();
  await signIn();
  await otherSide("trouble", { operation: "validateToken", times: 1, ...trouble });
  expect(await call("/tvd/appuser/saveJavaSession")).toMatchObject({ success: true });
  const outcome = await call(CHECK).catch((error: Error) => error.message);
  if (typeof expected === "string") expect(outcome).toBe(expected);
  else expect(outcome).toMatchObject(expected);
  expect(await call(CHECK)).toMatchObject({ success: true });
});

test("refuses to break an operation that does not exist", async () => {
  const { otherSide } = newcomer();
  for (const [operation, status] of Object.entries({ grabOrder: 200, "*": 200, grabOrders: 400 }))
    expect(await otherSide("trouble", { operation, noAnswer: true })).toMatchObject({ status });
});

test("holds one request back until its trouble is called off, and answers the others", async () => {
  const { call, signIn, otherSide } = newcomer();
  await signIn();
  await otherSide("trouble", { operation: "validateToken", times: 1, held: true, refusal: { msg: "忙" } });
  const answers: string[] = [];
  const check = async () => void answers.push((await call(CHECK)).msg);
  const both = [check(), check()];
  await Promise.race(both);
  await otherSide("callOffTrouble", { operation: "grabOrder" });
  await check();
  expect(answers).toEqual(["", ""]);
  await otherSide("callOffTrouble");
  await Promise.all(both);
  expect(answers).toEqual(["", "", "忙"]);
});

const GRAB = "/tvd/apporder/grabOrder";
const HALL = "/tvd/apporder/getCareFreeOrderList";

test("carries out a repeated request only once, even while the first is still running", async () => {
  const { call, signIn, otherSide } = newcomer();
  await signIn();
  const { orderNo } = (await call(HALL)).data.orders[0];
  await otherSide("trouble", { operation: "grabOrder", times: 1, delayMs: 100 });
  const grab = (id: string) => call(GRAB, { orderNo }, { "X-Client-Request-ID": id });
  const answers = [...(await Promise.all([grab("one"), grab("one")])), await grab("one")];
  expect(answers).toEqual(Array(3).fill(expect.objectContaining({ success: true })));
  expect(await grab("two")).toMatchObject({ success: false });
});

test("loses the answer to the browser's repeat too, but has carried out the request", async () => {
  const { call, signIn, otherSide } = newcomer();
  await signIn();
  const { orderNo } = (await call(HALL)).data.orders[0];
  await otherSide("trouble", { operation: "grabOrder", times: 1, answerLost: true });
  const grab = (id: string) => call(GRAB, { orderNo }, { "X-Client-Request-ID": id });
  await expect(grab("one")).rejects.toThrow();
  await expect(grab("one")).rejects.toThrow();
  expect(await grab("two")).toMatchObject({ msg: expect.stringContaining("您已接下该订单") });
});

test("resets a world completely, and no other world", async () => {
  const [one, other] = [newcomer(), newcomer()];
  for (const { signIn, otherSide } of [one, other]) {
    await signIn();
    await otherSide("bar", { mobile: "13800000001", by: "vacation" });
    await otherSide("changeOrder", { orderNo: "8600000001", facts: { thirdPartyType: "PDD" } });
  }
  await one.otherSide("reset");
  expect(await one.call(CHECK)).toMatchObject({ errorCode: 102 });
  await one.signIn();
  const state = async ({ call }: typeof one) => {
    const { orderDetail } = (await call("/tvd/apporder/orderDetail", { orderNo: "8600000001" })).data;
    const { userInfo } = (await call("/tvd/apporder/getAppCommonConfig")).data;
    return [orderDetail.thirdPartyType, userInfo.vacationStatus];
  };
  expect(await state(one)).toEqual([undefined, false]);
  expect(await state(other)).toEqual(["PDD", true]);
});

test("removes an order from the hall when the first engineer grabs it", async () => {
  const { call, signIn } = newcomer();
  await signIn();
  const { orderNo } = (await call(HALL)).data.orders[0];
  expect(await call(GRAB, { orderNo })).toMatchObject({ success: true });
  expect(await call(HALL, { orderNo })).toMatchObject({ data: { orders: [] } });
  expect(await call(GRAB, { orderNo })).toMatchObject({ success: false });
});

test("has every picture that the app loads from the platform", async () => {
  const source = new URL("../src/", import.meta.url);
  const files = readdirSync(source, { recursive: true, encoding: "utf8" }).filter((file) =>
    /\.(ts|vue)$/.test(file),
  );
  const code = files.map((file) => readFileSync(new URL(file, source), "utf8")).join("\n");
  const pictures = [...code.matchAll(/serverPicture\(["`]([^"`]+)/g)].map(([, picture]) => picture);
  const { ask } = newcomer();
  const answers = await Promise.all(
    pictures.map(async (picture) => [picture, (await ask(`/ksrStaticWeb/images/${picture}`, {})).status]),
  );
  expect(answers).toContainEqual(["signaturePlaceholder.png", 200]);
  expect(answers.filter(([, status]) => status !== 200)).toEqual([]);
});

const FORGED = btoa(JSON.stringify({ expire: 9_999_999_999, folder: "userImage" }));

test.each([
  ["a picture", "userImage/file/1.jpg", {}, "inline"],
  ["a page with a script", "userImage/file/1.html", {}, "attachment"],
  ["a path out of the folder", "userImage/../other/1.jpg", {}, "refused"],
  ["another folder", "userImageX/1.jpg", {}, "refused"],
  ["a forged policy", "userImage/1.jpg", { policy: FORGED }, "refused"],
])("stores an upload only in its own folder and returns it safely: %s", async (_, key, forged, outcome) => {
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
