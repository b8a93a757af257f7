import { readdirSync } from "node:fs";

/** Returns the default exports of all modules in a folder. To add a topic, just add a file there. */
export async function defaultsIn<Default>(folder: URL): Promise<Default[]> {
  const names = readdirSync(folder).filter((name) => /\.ts$/.test(name) && !/^index\.|\.test\./.test(name));
  const modules = names.sort().map((name) => import(/* @vite-ignore */ new URL(name, folder).href));
  return (await Promise.all(modules)).flatMap(
    (module: { default?: Default | Default[] }) => module.default ?? [],
  );
}
