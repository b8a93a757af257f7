// Lists the pages of the page table that are not written yet.
import { existsSync, readFileSync } from "node:fs";

const table = readFileSync(new URL("../src/pages.ts", import.meta.url), "utf8");
const rows = [...table.matchAll(/path: "(pages\/[^"]+)",\s+title: "([^"]*)"/g)];
const open = rows.filter(([, path]) => !existsSync(new URL(`../src/${path}.vue`, import.meta.url)));
for (const [, path, title] of open) console.log(`${path}  ${title}`);
console.log(`${open.length} of ${rows.length} pages are not written yet`);
