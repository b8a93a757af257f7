import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import type { Plugin } from "vite";

const MODULE = "virtual:flag-names";

/**
 * Provides a module with the names of all fields that have the type `Flag` in `folder`. Types are gone at run time, but
 * the app has to know which fields of an answer mean yes or no.
 */
export function flagNames(folder: string): Plugin {
  return {
    name: "flag-names",
    resolveId: (id) => (id === MODULE ? `\0${MODULE}` : undefined),
    load(id) {
      if (id !== `\0${MODULE}`) return undefined;
      const files = readdirSync(folder, { recursive: true, encoding: "utf8" }).filter((name) =>
        name.endsWith(".ts"),
      );
      const names = files.flatMap((file) => {
        const path = join(folder, file);
        this.addWatchFile(path);
        return [...readFileSync(path, "utf8").matchAll(/(\w+)\??: Flag\b/g)].map(([, name]) => name);
      });
      return `export default ${JSON.stringify([...new Set(names)].sort())};`;
    },
  };
}
