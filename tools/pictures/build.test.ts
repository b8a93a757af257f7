/*
 * Compares each generated picture byte for byte with its file in `static`, so that a table changed
 * without a rebuild fails.
 */
import fs from "node:fs";
import { expect, test } from "vitest";
import { files } from "./drawings.mjs";

test("a rebuild writes the same pictures as those committed", () => {
  const changed = Object.entries(files).flatMap(([folder, contents]) =>
    [...contents]
      .filter(([file, content]) => {
        // Relative to the working directory, so tests must start at the root.
        const path = `static/${folder}/${file}`;
        return !fs.existsSync(path) || !fs.readFileSync(path).equals(Buffer.from(content));
      })
      .map(([file]) => file),
  );
  expect(changed, "Change the tables in tools/pictures, then run node tools/pictures/build.mjs").toEqual([]);
});
