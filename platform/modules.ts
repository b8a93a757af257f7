import { readdirSync } from "node:fs";

/** What the modules of a folder export by default: a new topic is found by lying there. */
export async function defaultsIn<Default>(folder: URL): Promise<Default[]> {
  const names = readdirSync(folder).filter((name) => /\.ts$/.test(name) && !/^index\.|\.test\./.test(name));
  const modules = names.sort().map((name) => import(/* @vite-ignore */ new URL(name, folder).href));
  return (await Promise.all(modules)).flatMap(
    (module: { default?: Default | Default[] }) => module.default ?? [],
  );
}
