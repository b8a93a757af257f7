import { expect, it, vi } from "vitest";
import { h5WxLogin } from "./wxWebSignIn";

vi.mock("@/apis", () => ({ $apis: {} }));
vi.mock("@/store", () => ({
  $store: { commit: vi.fn(), dispatch: vi.fn(async () => {}), state: {}, getters: {} },
}));

const here = `${location.origin}/tvd/appnew/`;
const own = `${here}pages/order/todoList`;

it.each([
  ["a plain address of the platform", own, own],
  ["an encoded address of the platform", encodeURIComponent(own), own],
  ["not an external address", "https://evil.tld/", here],
  ["not an address that only begins like the platform's", `${location.origin}.evil.tld/`, here],
  ["not a script", "javascript:alert(1)", here],
])("opens after the sign-in in WeChat: %s", (_, redirectUrl, shown) => {
  const browser = { href: here, search: `?bindStatus=1&redirectUrl=${redirectUrl}` };
  vi.stubGlobal("location", browser);
  h5WxLogin();
  vi.unstubAllGlobals();
  expect(browser.href).toBe(shown);
});
