// Runs the unit tests, or only those with a word in their title or file name: tsx tools/unitTests.ts hall
import { readFile } from "node:fs/promises";
import { relative } from "node:path";
import { createVitest, type TestSpecification } from "vitest/node";
import { wordPattern } from "./wordPattern.mjs";

const report = process.env.UNIT_REPORT;
const vitest = await createVitest("test", {
  watch: false,
  reporters: report ? ["default", "json"] : ["default"],
  outputFile: report,
});
await vitest.standalone();

const word = process.argv.slice(2).join(" ");
const pattern = wordPattern(word);

/**
 * Selects all tests of a file with the word in its name. Of other files, selects the tests with the word in the title.
 */
async function choose(file: TestSpecification): Promise<TestSpecification[]> {
  if (pattern.test(relative(vitest.config.root, file.moduleId))) return [file];
  if (!pattern.test(await readFile(file.moduleId, "utf8"))) return [];
  return [file.project.createSpecification(file.moduleId, { testNamePattern: pattern })];
}

const files = await vitest.globTestSpecifications();
const chosen = (await Promise.all(files.map(choose))).flat();
if (chosen.length > 0) await vitest.runTestSpecifications(chosen, word === "");
else console.log(`No unit test has "${word}" in its title or file name`);
await vitest.close();
