import { readFileSync } from "node:fs";
import { expect, it } from "vitest";
import { configFor } from "../../capacitor.config";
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

const plain = { androidScheme: "http", cleartext: true };

it.each([
  [{}, { androidScheme: "https" }],
  [{ APP_API_HOST: "https://api.example", APP_WEB_HOST: "https://web.example" }, { androidScheme: "https" }],
  [{ APP_API_HOST: "http://10.0.0.2:5180", APP_WEB_HOST: "http://10.0.0.2:5180" }, plain],
  [{ APP_API_HOST: "https://api.example", APP_WEB_HOST: "http://10.0.0.2:5180" }, plain],
])("lets Android phones use http addresses only if the build names one: %o", (environment, server) => {
  expect(configFor(environment).server).toEqual(server);
});

it("explains every setting of a release in the README", () => {
  const readme = readFileSync(new URL("../../README.md", import.meta.url), "utf8");
  expect(RELEASE_SETTINGS.filter((name) => !readme.includes(`\`${name}\``))).toEqual([]);
});
