/*
 * Renders the whole page from a list of sections and the world, with style and script inlined from
 * neighbouring files. Each section draws its own body through `view`, and `data-live` marks those
 * with `live` set.
 */
import { readFileSync } from "node:fs";
import { html, raw } from "hono/html";
import type { World } from "../world/world";
import type { Section } from "./section";

/**
 * The name is resolved against this module, so the working directory doesn't matter. `page` reads
 * both files again on each call.
 */
const textOf = (name: string) => readFileSync(new URL(name, import.meta.url), "utf8");

/**
 * `raw` keeps `html` from escaping quotes and angle brackets in the style and script.
 */
export const page = (sections: Section[], world: World) =>
  html`<!doctype html>
    <html lang="zh-CN">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <title>另一端</title>
      <style>
        ${raw(textOf("./style.css"))}
      </style>
      <header>
        <h1>另一端</h1>
        <p>在这里扮演商家、客户和后台。<a href="/tvd/appnew/" target="_blank">打开 App</a></p>
      </header>
      <main>
        ${sections.map(
          (section, index) =>
            html`<section id="section-${index}" ${section.live ? "data-live" : ""}>
              <h2>${section.title}</h2>
              ${section.view(world)}
            </section>`,
        )}
      </main>
      <output hidden></output>
      <script>
        ${raw(textOf("./script.js"))};
      </script>
    </html>`;
