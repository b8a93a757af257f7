// Lists the pages in `src/pages.ts` that have no file yet.
import { existsSync, readFileSync } from "node:fs";

const table = readFileSync(new URL("../src/pages.ts", import.meta.url), "utf8");
const rows = [...table.matchAll(/path: "(pages\/[^"]+)",\s+title: "([^"]*)"/g)];
const missing = rows.filter(([, path]) => !existsSync(new URL(`../src/${path}.vue`, import.meta.url)));
for (const [, path, title] of missing) console.log(`${path}  ${title}`);
console.log(`${missing.length} of ${rows.length} pages have no file yet`);
