// @vitest-environment node
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { Linter } from "eslint";
import { afterAll, expect, test } from "vitest";
import { parser } from "typescript-eslint";
import { noImportCycle } from "./importCycles.mjs";

const folder = mkdtempSync(join(tmpdir(), "imports-"));
afterAll(() => rmSync(folder, { recursive: true }));

const files = {
  "order.ts": 'import { price } from "@/price";',
  "price/index.ts": 'export * from "./rules";',
  "price/rules.ts": 'import type Card from "../Card.vue";',
  "Card.vue": '<script setup lang="ts">\nimport { order } from "@/order";\n</script>',
  "main.ts": 'import "vue";\nimport "./order";',
};
for (const [name, text] of Object.entries(files)) {
  mkdirSync(dirname(join(folder, name)), { recursive: true });
  writeFileSync(join(folder, name), text);
}

test.each([
  ["order.ts", ["order.ts → price/index.ts → price/rules.ts → Card.vue → order.ts"]],
  ["price/rules.ts", ["price/rules.ts → Card.vue → order.ts → price/index.ts → price/rules.ts"]],
  ["main.ts", []],
] as const)("reports the import cycles of %s: %j", (name, cycles) => {
  const found = new Linter({ cwd: folder }).verify(
    files[name],
    {
      files: ["**/*.ts"],
      languageOptions: { parser },
      plugins: { own: { rules: { "no-import-cycle": noImportCycle } } },
      rules: { "own/no-import-cycle": ["error", folder] },
    },
    join(folder, name),
  );
  expect(found.map(({ message }) => message.split(": ")[1])).toEqual(cycles);
});
