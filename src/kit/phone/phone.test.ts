import { expect, it, vi } from "vitest";
import { keepFile } from "../files";
import { request, useErrorReader } from "../http";
import { addressKind, phoneAddress, smsAddress } from "./openAddress";
import { errorOfRequest, toFailure } from "./native";
import { withAddress } from "./position";
import { describeBrowser } from "./systemInfo";
import { startScript } from "./webPageView";

it.each([
  ["https://a.example/b", "web"],
  ["HTTP://a.example", "web"],
  ["tel:10086", "app"],
  ["alipays://platformapi/startapp?x=1", "app"],
  ["openApp.jdMobile://", "app"],
  ["qlvn://router?pageName=home", "app"],
  ["javascript:alert(1)", undefined],
  [" java\nscript:alert(1)", undefined],
  ["data:text/html,x", undefined],
  ["intent://scan/#Intent;end", undefined],
  ["file:///data/secret", undefined],
  ["blob:https://a.example/1", undefined],
  ["//a.example", undefined],
  ["", undefined],
])("recognises the kind of address of %j: %s", (url, kind) => {
  expect(addressKind(url)).toBe(kind);
});

it("removes names and blanks from phone numbers, and keeps the extension for calls", () => {
  expect(phoneAddress("tel", " 0571-8888 6666,12# ")).toBe("tel:057188886666,12%23");
  expect(phoneAddress("tel", "02160001234转分机5678")).toBe("tel:02160001234,5678");
  expect(phoneAddress("tel", "0571-88886666-803")).toBe("tel:057188886666,803");
  expect(phoneAddress("tel", "0571-8888-6666")).toBe("tel:057188886666");
  expect(phoneAddress("sms", "13800000001 转 5678")).toBe("sms:13800000001");
  expect(() => phoneAddress("tel", "无")).toThrow("makePhoneCall:fail");
  expect(smsAddress("13800000001", "您好", "iOS")).toBe("sms:13800000001&body=%E6%82%A8%E5%A5%BD");
});

it.each([
  [{ code: -2, message: "user cancel" }, "login:fail cancel"],
  [{ errCode: "-4", message: "cancelled by WeChat" }, "login:fail Permission denied"],
  [{ code: "-100", message: "busy" }, "login:fail busy"],
  [{ code: "UNIMPLEMENTED", message: "x" }, "login:fail not available"],
])("converts a plug-in's error %o to %s", (cause, errMsg) => {
  expect(toFailure("login", cause).errMsg).toBe(errMsg);
});

it.each([
  [
    "net::ERR_NAME_NOT_RESOLVED",
    "request:fail statusCode:-1 Unable to resolve host (net::ERR_NAME_NOT_RESOLVED)",
  ],
  ["net::ERR_CONNECTION_RESET", "request:fail statusCode:-1 net::ERR_CONNECTION_RESET"],
  ["", "request:fail statusCode:-1 Failed to fetch"],
])("says why a request has failed, if the phone does: %j", async (error, errMsg) => {
  const whyFailed = vi.fn(async () => ({ error }));
  vi.stubGlobal("fetch", async () => {
    throw new TypeError("Failed to fetch");
  });
  useErrorReader((header) => errorOfRequest(header, { whyFailed }));
  const header = { "X-Client-Request-ID": "r1" };
  await expect(request({ url: "https://api.example/a", header })).rejects.toMatchObject({ errMsg });
  expect(whyFailed).toHaveBeenCalledWith({ id: "r1" });
  vi.unstubAllGlobals();
});

it("returns a position without its address if the phone's address service doesn't answer", async () => {
  vi.useFakeTimers();
  const position = withAddress({ longitude: 120, latitude: 30 }, () => new Promise(() => {}));
  await vi.advanceTimersByTimeAsync(3000);
  vi.useRealTimers();
  expect(await position).toEqual({ longitude: 120, latitude: 30, address: undefined });
});

it("gives every photo a different name, although the phone names them all the same", () => {
  const batch = Array.from({ length: 200 }, () =>
    keepFile(new File(["x"], "image.jpg", { type: "image/jpeg" })),
  );
  const names = batch.map(({ path }) => path.slice(path.lastIndexOf("/") + 1));
  expect(new Set(names).size).toBe(batch.length);
  expect(names.every((name) => /^[a-z0-9]+\.jpg$/.test(name))).toBe(true);
});

it.each([
  [
    "Mozilla/5.0 (Linux; Android 13; SM-S9080 Build/TP1A) AppleWebKit/537.36 (KHTML, like Gecko) Version/4.0 Chrome/116.0.5845.92 Mobile Safari/537.36",
    {
      system: "Android 13",
      brand: "samsung",
      model: "SM-S9080",
      deviceType: "phone",
      browserVersion: "116.0.5845.92",
    },
  ],
  [
    "Mozilla/5.0 (iPhone; CPU iPhone OS 17_2 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/17.2 Mobile/15E148 Safari/604.1",
    { system: "iOS 17.2", brand: "apple", model: "iPhone", deviceType: "phone", browserVersion: "17.2" },
  ],
])("finds the phone's model and versions in the user agent %s", (userAgent, phone) => {
  expect(describeBrowser(userAgent)).toMatchObject(phone);
});

it("hides the page's address, which contains the session, from scripts of a web page that run first", () => {
  const calls: string[] = [];
  // A function that tries to read its caller's code. Only functions without strict mode can, which `new Function`
  // creates.
  const spy = new Function("calls", "return function own() { calls.push(String(own.caller)); }")(calls);
  vi.stubGlobal("addEventListener", spy);
  vi.stubGlobal("appHost", { postMessage: spy });
  new Function(startScript("https://web.qlvn.com/?token=SESSION"))();
  vi.unstubAllGlobals();
  expect(calls.length).toBeGreaterThan(1);
  expect(calls.join()).not.toContain("SESSION");
});
