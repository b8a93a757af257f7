import { expect, it, vi } from "vitest";
import { h5WxLogin } from "./wxWebSignIn";

vi.mock("@/apis", () => ({ $apis: {} }));
vi.mock("@/store", () => ({
  $store: { commit: vi.fn(), dispatch: vi.fn(async () => {}), state: {}, getters: {} },
}));

const here = `${location.origin}/tvd/appnew/`;
const own = `${here}pages/order/todoList`;

it.each([
  ["as it stands", own, own],
  ["encoded", encodeURIComponent(own), own],
  ["of a stranger", "https://evil.tld/", here],
  ["that only begins like the platform's", `${location.origin}.evil.tld/`, here],
  ["that is a script", "javascript:alert(1)", here],
])("after the sign-in in WeChat an address %s leads on, or nowhere", (_, redirectUrl, shown) => {
  const browser = { href: here, search: `?bindStatus=1&redirectUrl=${redirectUrl}` };
  vi.stubGlobal("location", browser);
  h5WxLogin();
  vi.unstubAllGlobals();
  expect(browser.href).toBe(shown);
});
