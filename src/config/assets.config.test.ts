import { existsSync } from "node:fs";
import { expect, test } from "vitest";
import { $mAssetsPath } from "./assets.config";

test("every picture of the table exists in the static folder", () => {
  const missing = Object.entries($mAssetsPath).filter(([, address]) => {
    const file = /\/static\/imgs\/(.+)$/.exec(address)?.[1];
    return !file || !existsSync(`static/imgs/${file}`);
  });
  expect(missing).toEqual([]);
});
