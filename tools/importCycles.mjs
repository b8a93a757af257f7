import { readdirSync, readFileSync } from "node:fs";
import { dirname, join, relative, resolve } from "node:path";
import ts from "typescript";

/** Reads the files again after this time, because editors keep the linter running while files change. */
const CACHE_MS = 5000;

function readScript(file) {
  const text = readFileSync(file, "utf8");
  if (!file.endsWith(".vue")) return text;
  return [...text.matchAll(/<script[^>]*>(.*?)<\/script>/gs)].map(([, script]) => script).join("\n");
}

/** Finds out which files import each file of a folder, including imports of types and lazy imports. */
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
    for (const { fileName } of ts.preProcessFile(readScript(file), true, true).importedFiles) {
      importers.get(find(file, fileName))?.push(file);
    }
  }
  return { find, importers, readAt: Date.now() };
}

const folders = new Map();

function readCached(folder) {
  const read = folders.get(folder);
  if (read && Date.now() - read.readAt < CACHE_MS) return read;
  folders.set(folder, readFolder(folder));
  return folders.get(folder);
}

/**
 * Finds all files that import `goal`, directly or through others. Returns for each of them the file that it imports on
 * the shortest path to `goal`.
 */
function pathsTo(goal, importers) {
  const nextStep = new Map();
  const reached = [goal];
  for (const file of reached) {
    for (const importer of importers.get(file) ?? []) {
      if (importer === goal || nextStep.has(importer)) continue;
      nextStep.set(importer, file);
      reached.push(importer);
    }
  }
  return nextStep;
}

/**
 * Reports files that import each other in a cycle. The rule's option is the folder that "@/" stands for.
 * @type {import("eslint").Rule.RuleModule}
 */
export const noImportCycle = {
  meta: { type: "problem", schema: [{ type: "string" }] },
  create(context) {
    const [folder] = context.options;
    const { find, importers } = readCached(folder);
    const file = context.filename;
    const nextStep = pathsTo(file, importers);

    function check({ source }) {
      const imported = find(file, String(source.value));
      if (!nextStep.has(imported)) return;
      const cycle = [file, imported];
      while (cycle.at(-1) !== file) cycle.push(nextStep.get(cycle.at(-1)));
      const message = `Files import each other in a cycle: ${cycle.map((step) => relative(folder, step)).join(" → ")}`;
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
