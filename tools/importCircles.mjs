import { readdirSync, readFileSync } from "node:fs";
import { dirname, join, relative, resolve } from "node:path";
import ts from "typescript";

/** An editor keeps the linter running while files change. */
const FRESH_MS = 5000;

function scriptOf(file) {
  const text = readFileSync(file, "utf8");
  if (!file.endsWith(".vue")) return text;
  return [...text.matchAll(/<script[^>]*>(.*?)<\/script>/gs)].map(([, script]) => script).join("\n");
}

/** The files of a folder, and for each of them those that import it; types and lazy imports count too. */
function readFolder(folder) {
  const files = readdirSync(folder, { recursive: true })
    .filter((name) => /\.(ts|vue)$/.test(name))
    .map((name) => join(folder, name));
  const known = new Set(files);
  const find = (importer, name) => {
    if (!/^(@\/|\.)/.test(name)) return undefined;
    const path = name.startsWith("@/") ? join(folder, name.slice(2)) : resolve(dirname(importer), name);
    return [path, `${path}.ts`, join(path, "index.ts")].find((file) => known.has(file));
  };
  const importers = new Map(files.map((file) => [file, []]));
  for (const file of files) {
    for (const { fileName } of ts.preProcessFile(scriptOf(file), true, true).importedFiles) {
      importers.get(find(file, fileName))?.push(file);
    }
  }
  return { find, importers, readAt: Date.now() };
}

const folders = new Map();

function fresh(folder) {
  const read = folders.get(folder);
  if (read && Date.now() - read.readAt < FRESH_MS) return read;
  folders.set(folder, readFolder(folder));
  return folders.get(folder);
}

/** For every file that leads to this one through its imports, the next step on the shortest way. */
function waysTo(goal, importers) {
  const ways = new Map();
  const reached = [goal];
  for (const file of reached) {
    for (const importer of importers.get(file) ?? []) {
      if (importer === goal || ways.has(importer)) continue;
      ways.set(importer, file);
      reached.push(importer);
    }
  }
  return ways;
}

/**
 * No file may come back to itself through its imports. The rule's option is the folder behind "@/".
 * @type {import("eslint").Rule.RuleModule}
 */
export const noImportCircle = {
  meta: { type: "problem", schema: [{ type: "string" }] },
  create(context) {
    const [folder] = context.options;
    const { find, importers } = fresh(folder);
    const file = context.filename;
    const ways = waysTo(file, importers);

    function check({ source }) {
      const imported = find(file, String(source.value));
      if (!ways.has(imported)) return;
      const circle = [file, imported];
      while (circle.at(-1) !== file) circle.push(ways.get(circle.at(-1)));
      const message = `Files import each other in a circle: ${circle.map((step) => relative(folder, step)).join(" → ")}`;
      context.report({ node: source, message });
    }

    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportAllDeclaration: check,
      "ExportNamedDeclaration[source]": check,
    };
  },
};
