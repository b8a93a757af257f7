/** Returns a web page that shows pictures by name, in the size of the app, which is half of their own. */
export function contactSheet(entries) {
  const cells = entries.map(([name, svg]) => {
    const [, w, h] = /width="([\d.]+)" height="([\d.]+)"/.exec(svg);
    const src = `data:image/svg+xml;base64,${Buffer.from(svg).toString("base64")}`;
    const img = `<img src="${src}" width="${w / 2}" height="${h / 2}">`;
    const onBlue = w <= 120 && h <= 120;
    return `<figure><div>${img}${onBlue ? `<b>${img}</b>` : ""}</div><figcaption>${name.replace(/Png$/, "")}</figcaption></figure>`;
  });
  return `<!doctype html><meta charset="utf-8"><style>
body{margin:6px;display:flex;flex-wrap:wrap;gap:6px;font:9px sans-serif;align-items:flex-end}
figure{margin:0;border:1px solid #eee;padding:3px;min-width:62px}
figcaption{color:#666}
div{display:flex;gap:3px;align-items:center}
b{background:#4666fd;padding:3px;display:flex}
</style>${cells.join("")}`;
}
