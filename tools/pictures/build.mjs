/**
 * Draws every picture of the app and writes the picture table. Run by hand after a change:
 *   node tools/pictures/build.mjs [--sheet /tmp/sheet.html [part of a name]]
 */
import fs from "node:fs";
import { createRequire } from "node:module";
import path from "node:path";
import { fileURLToPath, pathToFileURL } from "node:url";
import { contactSheet } from "./sheet.mjs";

const here = path.dirname(fileURLToPath(import.meta.url));
const root = path.resolve(here, "../..");
const folders = { imgs: path.join(root, "static/imgs"), tabs: path.join(root, "static/tabs") };

/** Picture names the app asks for; the drawing of each stands in one of the tables. */
const wanted = JSON.parse(fs.readFileSync(path.join(here, "names.json"), "utf8"));

const drawn = { imgs: new Map(), tabs: new Map() };
for (const file of fs
  .readdirSync(path.join(here, "tables"))
  .filter((f) => f.endsWith(".mjs"))
  .sort()) {
  const table = await import(pathToFileURL(path.join(here, "tables", file)));
  for (const [folder, entries] of [
    ["imgs", table.default],
    ["tabs", table.tabs],
  ]) {
    for (const [name, svg] of Object.entries(entries ?? {})) {
      if (drawn[folder].has(name)) throw new Error(`${name} is drawn twice, the second time in ${file}`);
      drawn[folder].set(name, svg);
    }
  }
}

const fileOf = (name) => `${name.replace(/(Png|Jpg|Gif)$/, "")}.svg`;

for (const [folder, entries] of Object.entries(drawn)) {
  fs.mkdirSync(folders[folder], { recursive: true });
  const files = new Map([...entries].map(([name, svg]) => [fileOf(name), svg]));
  for (const old of fs.readdirSync(folders[folder])) {
    if (old.endsWith(".svg") && !files.has(old)) fs.unlinkSync(path.join(folders[folder], old));
  }
  for (const [file, svg] of files) fs.writeFileSync(path.join(folders[folder], file), svg);
}

// The icons' licence asks that its notice goes with them.
fs.copyFileSync(
  createRequire(import.meta.url)
    .resolve("@tabler/icons/package.json")
    .replace("package.json", "LICENSE"),
  path.join(folders.imgs, "LICENSE-icons.txt"),
);

// Names that still wait for their drawing are in the table too, so that pages can be written against them.
const names = [...new Set([...wanted, ...drawn.imgs.keys()])].sort();
fs.writeFileSync(
  path.join(root, "src/config/assets.config.ts"),
  `// Written by tools/pictures/build.mjs; change the tables there, not this file.
import { assetsPath } from "@/config/index.config";

const files = {
${names.map((name) => `  ${name}: "${fileOf(name)}",`).join("\n")}
} as const;

export type AssetName = keyof typeof files;

/** Address of each picture by its name. */
export const $mAssetsPath = Object.fromEntries(
  Object.entries(files).map(([name, file]) => [name, assetsPath + file]),
) as Readonly<Record<AssetName, string>>;
`,
);

const missing = wanted.filter((name) => !drawn.imgs.has(name));
const sizes = [...drawn.imgs]
  .map(([name, svg]) => [Buffer.byteLength(svg), name])
  .sort((a, b) => b[0] - a[0]);
const total = sizes.reduce((sum, [size]) => sum + size, 0);
console.log(
  `${drawn.imgs.size} pictures, ${Math.round(total / 1024)} kB; largest: ${sizes
    .slice(0, 3)
    .map(([size, name]) => `${name} ${size}`)
    .join(", ")}`,
);
if (missing.length) console.log(`${missing.length} without a drawing: ${missing.join(" ")}`);

const sheetAt = process.argv.indexOf("--sheet");
if (sheetAt > 0) {
  const part = new RegExp(process.argv[sheetAt + 2] ?? "");
  fs.writeFileSync(
    process.argv[sheetAt + 1],
    contactSheet([...drawn.tabs, ...drawn.imgs].filter(([name]) => part.test(name))),
  );
}
