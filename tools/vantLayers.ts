import { readdirSync, readFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import type { Plugin as PostcssPlugin } from "postcss";
import type { Plugin } from "vite";

/**
 * The controls' style sheets build on one another, but the built app loads them in any order.
 * So each gets a cascade layer of its own: a control wins over those it stands on, and the app's
 * own styles win over all of them.
 */
const folder = fileURLToPath(new URL("../node_modules/vant/es/", import.meta.url));

const needs = (control: string) => {
  try {
    return readFileSync(`${folder}${control}/style/index.mjs`, "utf8").split("import").length;
  } catch {
    return 0;
  }
};

/** A control's list of needs is longer than that of everything in it. */
const controls = readdirSync(folder)
  .map((name) => ({ name, needs: needs(name) }))
  .filter((control) => control.needs > 0)
  .sort((a, b) => a.needs - b.needs || a.name.localeCompare(b.name))
  .map((control) => control.name);

export function layerVantStyles(): PostcssPlugin {
  return {
    postcssPlugin: "layer-vant-styles",
    Once(root, { AtRule }) {
      const control = /vant\/es\/([\w-]+)\/(?:index|base)\.css/.exec(root.source?.input.file ?? "")?.[1];
      if (!control) return;
      const layer = new AtRule({ name: "layer", params: control === "style" ? "van-base" : `van-${control}` });
      layer.append(root.nodes);
      root.append(layer);
    },
  };
}

/** The layers' order, before any style sheet; the app's defaults for plain elements come first. */
export function vantLayerOrder(): Plugin {
  const order = ["defaults", "van-base", ...controls.map((name) => `van-${name}`)].join(",");
  return {
    name: "vant-layer-order",
    transformIndexHtml: () => [{ tag: "style", children: `@layer ${order};`, injectTo: "head-prepend" }],
  };
}
