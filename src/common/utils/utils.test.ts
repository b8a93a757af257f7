/*
 * Checks the helpers for addresses, amounts, records and order hints, mostly with tables in which
 * each row holds a case and its expected result. The functions run for real, while the
 * configuration and the server calls are replaced, so the platform's address is fixed. Many rows
 * are edge cases that a simpler implementation would get wrong.
 */
import { describe, expect, it, vi } from "vitest";
import { addMoney, hasAmount, money, multiplyMoney, subtractMoney, toCents } from "@/common/money";
import { accMul } from "./numbers";
import { getObject } from "./files";
import { getRequestParameters, escapeForUrl, isPlatformPage, isUrl, objParseUrlAndParam } from "./addresses";
import { getCurrentOrderNextHint } from "./orderHint";
import { deepCopy, isEmpty, isObjectValueEqual } from "./records";

vi.mock("@/config/index.config", () => ({
  $mConfig: { staticUrlPath: "https://web.qlvn.com", assetsSRPath: "" },
  assetsPath: "",
  picturesVersion: "",
  isProduction: false,
}));
vi.mock("@/apis", () => ({ $apis: {} }));

describe("addresses", () => {
  // Parameters go before a plain fragment, but after a fragment that is a route, as in `/#/home`.
  // Merging replaces parameters of the same name. In the last row `%74` and a `t` after a line
  // break both count as `t` and give way to the new value, while the undecodable `%` is kept.
  it.each([
    ["/p?a=1", { b: 2 }, false, "/p?a=1&b=2"],
    ["/p?", { b: 2 }, false, "/p?b=2"],
    ["/p#x", { b: 2 }, false, "/p?b=2#x"],
    ["/p?a=1#x", { b: 2 }, false, "/p?a=1&b=2#x"],
    ["/#/home?a=1", { b: 2 }, false, "/#/home?a=1&b=2"],
    ["/p", { a: undefined }, false, "/p"],
    ["", [1], false, "/"],
    ["/p?a=1&b=1#x", { b: 2 }, true, "/p?a=1&b=2#x"],
    ["/#/home", { t: 1 }, true, "/#/home?t=1"],
    ["/p?%74=0&\nt=0&%=0", { t: 1 }, true, "/p?%=0&t=1"],
  ])("adds to %s the parameters %o, merged: %s", (address, params, merge, expected) => {
    expect(objParseUrlAndParam(address, params, merge)).toBe(expected);
  });

  it("reads a query", () => {
    // Only the first `=` separates name and value, so `c` keeps `x=y`. Empty parts and the
    // fragment are dropped.
    expect(getRequestParameters("/p?a=1&&b&c=x=y#z")).toEqual({ a: "1", b: "", c: "x=y" });
  });

  it("passes a free text through an address unchanged", () => {
    const remark = "3号楼#2 & 100%+";
    const address = objParseUrlAndParam("https://a.b", { remark: escapeForUrl(remark), token: "" });
    expect(decodeURIComponent(getRequestParameters(address).remark)).toBe(remark);
  });

  // Scheme, host and port must all match, so comparing the beginning of the text is not enough.
  // 443 is the default port of https and changes nothing, and text before an `@` is user
  // information, not the host.
  it.each([
    ["https://web.qlvn.com/tvd/mh5/?page=x", true],
    ["https://web.qlvn.com:443", true],
    ["https://web.qlvn.com.evil.tld/", false],
    ["https://web.qlvn.com@evil.tld/", false],
    ["https://web.qlvn.com:8443/", false],
    ["http://web.qlvn.com/", false],
    ["javascript:location='https://web.qlvn.com/'", false],
    ["/tvd/mh5/", false],
  ])("%s is the platform's own page: %s", (address, own) => expect(isPlatformPage(address)).toBe(own));

  it.each([
    ["https://a.b:80/c(1).jpg?d=e#f", true],
    ["www.a.com/x", true],
    ["a.jpg", false],
    ["https://a.b/中", false],
  ])("%s looks like an address: %s", (text, yes) => expect(isUrl(text)).toBe(yes));

  // A key is the decoded path without host and query. If decoding is impossible, as with
  // `100%.jpg`, the path stays as it is.
  it.each([
    ["pic/a.jpg", "pic/a.jpg"],
    ["https://files.qlvn.com/pic/%E4%B8%AD.jpg?x=1", "pic/中.jpg"],
    ["http://localhost:3000/stand-in.com/pic/100%.jpg", "pic/100%.jpg"],
  ])("the key of %s is %s", (address, key) => expect(getObject(address)).toBe(key));
});

describe("money", () => {
  // In binary, 1.005 is slightly less than its decimal text, so `toFixed(2)` would give 1.00.
  // Halves round away from zero: 1.15 times 0.7 is 0.805 and becomes 0.81. `accMul(1.15, 100)`
  // calculates 115 * 100 / 10 ** 2, where a plain product gives 114.99999999999999. The calls run
  // while the table is built, so an exception stops more than its own row.
  it.each([
    [money(1.005), "1.01"],
    [money("-1.005"), "-1.01"],
    [money("2.675"), "2.68"],
    [money(1e-7), "0.00"],
    [money(undefined), "0.00"],
    [money("--"), "0.00"],
    [addMoney(0.1, "0.2", null), "0.30"],
    [subtractMoney("100", 0.1, "99.9"), "0.00"],
    [multiplyMoney("19.99", 3), "59.97"],
    [multiplyMoney(1.15, "0.7"), "0.81"],
    [toCents("1234567.89"), 123456789],
    [accMul(0.1, 0.2), 0.02],
    [accMul(1.15, 100), 115],
  ])("calculates the exact amount %s", (actual, expected) => expect(actual).toBe(expected));

  it.each([
    [undefined, false],
    ["0", false],
    ["0.00", false],
    [0.5, true],
    ["5元", true],
  ])("%o counts as an amount: %s", (amount, counts) => expect(hasAmount(amount)).toBe(counts));
});

describe("records", () => {
  it.each([0, false, "", null, [], {}])("%o is empty", (value) => expect(isEmpty(value)).toBe(true));
  // A date has no keys either, but only plain records are judged by their keys.
  it.each(["0", [{}], new Date()])("%o is not empty", (value) => expect(isEmpty(value)).toBe(false));

  // The third pair has equally many keys, and `a` reads as undefined on both sides, so only the
  // `Object.hasOwn` check tells them apart.
  it.each([
    [{ a: [1, { b: null }] }, { a: [1, { b: null }] }, true],
    [{ a: null }, { a: {} }, false],
    [{ a: undefined }, { b: 1 }, false],
    [{ a: 1 }, { a: "1" }, false],
  ])("%o equals %o: %s", (a, b, equal) => expect(isObjectValueEqual(a, b)).toBe(equal));

  it("copies deeply, but returns an empty record itself", () => {
    const [full, empty] = [{ a: { b: 1 } }, {}];
    expect(deepCopy(full).a).not.toBe(full.a);
    expect(deepCopy(empty)).toBe(empty);
  });
});

// Status and times may be numbers or texts. Once overdue, the card's text gives way to the overdue
// text. Status 1 has no texts, so its hint stays empty even with 60 seconds left.
it.each([
  [5, 3600, 0, "距签到超时剩余", ""],
  ["10", 60, "0", "距下次预约超时剩余", ""],
  [5, 0, "1", "", "您已超时未签到，请尽快上门签到打卡"],
  [0, 0, 0, "", ""],
  [1, 60, 0, "", ""],
])(
  "says what to do next for order status %s with %s s left, overdue: %s",
  (status, left, overdue, onCard, whenOverdue) => {
    const { listHint, orderDetailTimeoutDesc } = getCurrentOrderNextHint(status, left, overdue);
    expect([listHint, orderDetailTimeoutDesc]).toEqual([onCard, whenOverdue]);
  },
);
