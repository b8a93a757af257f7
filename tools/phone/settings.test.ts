import { readFileSync } from "node:fs";
import { expect, it } from "vitest";
import { missingSettings, RELEASE_SETTINGS } from "./settings.mjs";

const released = Object.fromEntries(RELEASE_SETTINGS.map((name) => [name, "https://set"]));

it.each([
  ["nothing set", {}, RELEASE_SETTINGS],
  ["a release without a contact", { ...released, APP_HOTLINE: "" }, ["APP_HOTLINE"]],
  ["a complete release", released, []],
  ["a local platform without web pages", { APP_API_HOST: "http://10.0.0.2:5180" }, ["APP_WEB_HOST"]],
])("lists the missing settings of a phone build: %s", (_, environment, missing) => {
  expect(missingSettings(environment)).toEqual(missing);
});

it("explains every setting of a release in the README", () => {
  const readme = readFileSync(new URL("../../README.md", import.meta.url), "utf8");
  expect(RELEASE_SETTINGS.filter((name) => !readme.includes(`\`${name}\``))).toEqual([]);
});
