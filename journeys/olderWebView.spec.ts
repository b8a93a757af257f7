import { expect, test } from "./app";

/** Takes away what the web view of a phone from 2020 does not have. */
function forgetYoungerAbilities() {
  const younger: [object, string[]][] = [
    [Object, ["hasOwn", "groupBy"]],
    [Array.prototype, ["at", "findLast", "findLastIndex", "toReversed", "toSorted", "toSpliced", "with"]],
    [String.prototype, ["at", "replaceAll"]],
    [Promise, ["any", "try", "withResolvers"]],
    [globalThis, ["reportError", "structuredClone"]],
  ];
  for (const [host, names] of younger) for (const name of names) Reflect.deleteProperty(host, name);
}

test("the app starts in the web view of an older phone", async ({ page, open, signIn }) => {
  await page.addInitScript(forgetYoungerAbilities);
  await signIn();
  await open();
  await expect(page.getByRole("navigation", { name: "主导航" })).toBeVisible();
});
