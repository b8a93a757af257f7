import { expect, test } from "vitest";
import type { RouteKey } from "@/config/routes.config";
import { getCurrentPages, navigation, startPages } from "@/kit";
import { backPast, isPage } from "./backPast";

const paths: Partial<Record<RouteKey, string>> = {
  data: "pages/user/data",
  serviceConfirm: "pages/user/serviceConfirm",
  serviceDesc: "pages/user/serviceDesc",
  serviceFill: "pages/user/serviceFill",
};

test.each<[string, (keyof typeof paths)[], number]>([
  ["at the end of a chain", ["data", "serviceConfirm", "serviceDesc", "serviceFill"], 1],
  ["opened without the earlier steps", ["data", "data", "serviceFill"], 2],
  ["above steps that were opened for something else", ["data", "serviceConfirm", "data", "serviceFill"], 3],
  ["if only steps are open", ["serviceConfirm", "serviceDesc", "serviceFill"], 3],
  ["if nothing else is open", ["serviceFill"], 1],
])("leaves the right pages open when it goes back from a page %s", (_, open, left) => {
  const pages = Object.values(paths).map((path) => ({ path, title: "" }));
  startPages({ pages, tabs: [], loader: () => async () => ({ default: {} }) }, "/");
  const [first, ...others] = open.map((key) => `/${paths[key]}`);
  navigation.reLaunch({ url: first });
  for (const url of others) navigation.navigateTo({ url });

  expect(backPast(isPage("serviceConfirm", "serviceDesc"))).toBe(left < open.length);
  expect(getCurrentPages()).toHaveLength(left);
});
