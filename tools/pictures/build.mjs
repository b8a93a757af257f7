// Writes all pictures of the app, and the list of their names in `src/config/assets.config.ts`. Run it after a change:
//   node tools/pictures/build.mjs [--sheet /tmp/sheet.html [part of a name]]
import fs from "node:fs";
import { createRequire } from "node:module";
import path from "node:path";
import { fileURLToPath } from "node:url";
import { drawn, fileNames, files, wanted } from "./drawings.mjs";
import { contactSheet } from "./sheet.mjs";

const root = fileURLToPath(new URL("../..", import.meta.url));
const table = path.join(root, "src/config/assets.config.ts");
/**
 * The old list has to be read before the end of the run overwrites it. It shows which files that
 * are not SVG were written by an earlier run.
 */
const wasListed = fs.readFileSync(table, "utf8");

for (const [folder, contents] of Object.entries(files)) {
  const place = path.join(root, "static", folder);
  for (const old of fs.readdirSync(place)) {
    // Every SVG counts as generated, so one placed here by hand is deleted. Other files count only
    // if the old list has the name in quotes: `bg.png` does not match an entry `"cardbg.png"`, and
    // the licence text stays.
    const isOurs = old.endsWith(".svg") || wasListed.includes(`"${old}"`);
    if (isOurs && !contents.has(old)) fs.unlinkSync(path.join(place, old));
  }
  for (const [file, content] of contents) fs.writeFileSync(path.join(place, file), content);
}

// The icons' licence must be distributed with them.
fs.copyFileSync(
  createRequire(import.meta.url)
    .resolve("@tabler/icons/package.json")
    .replace("package.json", "LICENSE"),
  path.join(root, "static/imgs/LICENSE-icons.txt"),
);

// Names become bare object keys, so each must be a valid identifier. Names without a drawing are
// listed too.
fs.writeFileSync(
  table,
  `// Written by tools/pictures/build.mjs; change the tables there, not this file.
import { assetsPath, picturesVersion } from "@/config/index.config";

const files = {
${[...fileNames].map(([name, file]) => `  ${name}: "${file}",`).join("\n")}
} as const;

export type AssetName = keyof typeof files;

/** Address of each picture by its name. Built when it is read, because the start needs only a few of the pictures. */
export const $mAssetsPath = new Proxy<Readonly<Record<AssetName, string>>>(files, {
  get: (_files, name: AssetName) =>
    Object.hasOwn(files, name) ? assetsPath + files[name] + picturesVersion : undefined,
});
`,
);

/**
 * `fileNames` gives even an undrawn picture a file name, so only a lookup in the contents shows
 * whether it exists.
 */
const missing = wanted.filter((name) => !files.imgs.has(fileNames.get(name)));
/**
 * Counts bytes, because contents are either SVG text or buffers, and a Chinese character takes
 * three bytes in UTF-8.
 */
const sizes = [...files.imgs]
  .map(([file, content]) => [Buffer.byteLength(content), file])
  .sort((a, b) => b[0] - a[0]);
const total = sizes.reduce((sum, [size]) => sum + size, 0);
console.log(
  `${sizes.length} pictures, ${Math.round(total / 1024)} kB; largest: ${sizes
    .slice(0, 3)
    .map(([size, file]) => `${file} ${size}`)
    .join(", ")}`,
);
if (missing.length)
  console.log(
    `${missing.length} pictures have no drawing yet; add them to a file in tools/pictures/tables: ${missing.join(" ")}`,
  );

const sheetAt = process.argv.indexOf("--sheet");
if (sheetAt > 0) {
  // The part is a regular expression: `^close` selects only names that start with "close".
  const part = new RegExp(process.argv[sheetAt + 2] ?? "");
  fs.writeFileSync(
    process.argv[sheetAt + 1],
    contactSheet([...drawn.tabs, ...drawn.imgs].filter(([name]) => part.test(name))),
  );
}
