import { expect, test } from "./app";

/** Removes the functions that the web view of a phone from 2020 does not have. */
function removeNewerFunctions() {
  const newer: [object, string[]][] = [
    [Object, ["hasOwn", "groupBy"]],
    [Array.prototype, ["at", "findLast", "findLastIndex", "toReversed", "toSorted", "toSpliced", "with"]],
    [String.prototype, ["at", "replaceAll"]],
    [Promise, ["any", "try", "withResolvers"]],
    [globalThis, ["reportError", "structuredClone"]],
  ];
  for (const [host, names] of newer) for (const name of names) Reflect.deleteProperty(host, name);
}

test("starts the app in the web view of an older phone", async ({ page, open, signIn }) => {
  await page.addInitScript(removeNewerFunctions);
  await signIn();
  await open();
  await expect(page.getByRole("navigation", { name: "主导航" })).toBeVisible();
});
