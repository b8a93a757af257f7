import { html, raw } from "hono/html";
import type { LessonText } from "./world/libraryTexts";

/** Stand-in for an article of a public account in WeChat. */
export const articlePage = ({ title, article = "" }: LessonText) =>
  html`<!doctype html>
    <html lang="zh-CN">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <title>${title}</title>
      <style>
        body {
          margin: 0;
          padding: 20px;
          color: #303133;
          font:
            17px/1.7 system-ui,
            sans-serif;
        }
        h1 {
          font-size: 24px;
          line-height: 1.4;
        }
        h3 {
          margin-bottom: 0;
        }
        p {
          margin: 8px 0;
        }
      </style>
      <h1>${title}</h1>
      ${raw(article)}
    </html>`;
