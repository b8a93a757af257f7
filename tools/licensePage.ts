import { readFile, rm, writeFile } from "node:fs/promises";
import { fileURLToPath } from "node:url";

/** An entry of the list that Vite writes about the packages in a build. */
interface License {
  name: string;
  version?: string;
  identifier?: string;
  text?: string;
}

/** Licences missing in Vite's list: further files of a package, and the source of the pictures in `static`. */
const FURTHER_TEXTS: [name: string, file: string][] = [
  ["echarts: NOTICE", "echarts/NOTICE"],
  ["echarts: d3", "echarts/licenses/LICENSE-d3"],
  ["@tabler/icons", "@tabler/icons/LICENSE"],
];

const escaped = (text: string) => text.replace(/&/g, "&amp;").replace(/</g, "&lt;");

export const licensePage = (licenses: License[]) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8" />
<meta name="viewport" content="width=device-width, initial-scale=1" />
<title>开源软件许可</title>
<style>
  body { margin: 16px; font: 14px/1.5 sans-serif; overflow-wrap: anywhere; }
  h2 { margin: 32px 0 8px; font-size: 16px; }
  pre { margin: 0; font: inherit; white-space: pre-wrap; }
</style>
<h1>开源软件许可</h1>
${licenses
  .map(({ name, version = "", identifier = "", text = "" }) => {
    const title = [name, version, identifier].filter(Boolean).join(" · ");
    return `<h2>${escaped(title)}</h2>\n<pre>${escaped(text)}</pre>`;
  })
  .join("\n")}
</html>
`;

/** Replaces Vite's list of licences by a web page that the app can show. */
export async function writeLicensePage(list: string, page: string) {
  const licenses = JSON.parse(await readFile(list, "utf8")) as License[];
  const further = FURTHER_TEXTS.map(async ([name, file]) => {
    const path = fileURLToPath(new URL(`../node_modules/${file}`, import.meta.url));
    return { name, text: await readFile(path, "utf8") };
  });
  await writeFile(page, licensePage([...licenses, ...(await Promise.all(further))]));
  await rm(list);
}
