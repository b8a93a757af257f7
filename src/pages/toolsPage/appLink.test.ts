import { expect, it } from "vitest";
import { appLink } from "./appLink";

it.each([
  ["微信", undefined, "weixin://"],
  ["微信", "false", "weixin://"],
  ["微信", '""', "weixin://"],
  ["支付宝", '"alipays://platformapi/startapp?x=1"', "alipays://platformapi/startapp?x=1"],
  ["支付宝", "alipays://platformapi/startapp?x=1", "alipays://platformapi/startapp?x=1"],
  ["微信", "javascript:alert(1)", "weixin://"],
  ["微信", '" data:text/html,x"', "weixin://"],
  ["unknown", "false", undefined],
])("opens the app %s, with the link %s in the query, at %s", (name, given, link) => {
  expect(appLink(name, given)).toBe(link);
});
