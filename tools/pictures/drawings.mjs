// Collects all pictures of the app: the drawings in `tables` and the files in `finished`.
import fs from "node:fs";
import path from "node:path";
import { fileURLToPath, pathToFileURL } from "node:url";

const here = path.dirname(fileURLToPath(import.meta.url));
const finished = path.join(here, "finished");

/** Names of the pictures that the pages use. */
export const wanted = JSON.parse(fs.readFileSync(path.join(here, "names.json"), "utf8"));

/** The drawings for `static/imgs` and `static/tabs`: SVG text by name. */
export const drawn = { imgs: new Map(), tabs: new Map() };
for (const file of fs.readdirSync(path.join(here, "tables")).sort()) {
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

const stemOf = (name) => name.replace(/(Png|Jpg|Gif)$/, "");

/** Finished pictures by name without extension: `balanceBg.png` replaces the drawing `balanceBgPng`. */
const finishedByStem = new Map(
  fs
    .readdirSync(finished)
    .filter((file) => /\.(svg|png|jpe?g|webp|gif)$/i.test(file))
    .map((file) => [path.parse(file).name, file]),
);

const fileOf = (name) => finishedByStem.get(stemOf(name)) ?? `${stemOf(name)}.svg`;

const names = new Set([...wanted, ...drawn.imgs.keys()]);
const stems = new Set([...names].map(stemOf));
for (const stem of finishedByStem.keys()) if (!stems.has(stem)) names.add(`${stem}Png`);

/** File names in `static/imgs` by picture name, including pictures that have no drawing yet. */
export const fileNames = new Map([...names].sort().map((name) => [name, fileOf(name)]));

/** The files to write to `static/imgs` and `static/tabs`: content by file name. */
export const files = {
  imgs: new Map([
    ...[...drawn.imgs]
      .map(([name, svg]) => [`${stemOf(name)}.svg`, svg])
      .filter(([file]) => !finishedByStem.has(path.parse(file).name)),
    ...[...finishedByStem.values()].map((file) => [file, fs.readFileSync(path.join(finished, file))]),
  ]),
  tabs: new Map([...drawn.tabs].map(([name, svg]) => [`${stemOf(name)}.svg`, svg])),
};
