import type { Plugin } from "postcss";

/** Converts sizes in rpx to rem: 100rpx are 1rem. The screen is 750rpx wide; `index.html` sets the root font size. */
export function rpxToRem(): Plugin {
  const convert = (text: string) =>
    text.replace(/(-?\d*\.?\d+)rpx\b/g, (_, size: string) => `${Number((Number(size) / 100).toFixed(4))}rem`);
  return {
    postcssPlugin: "rpx-to-rem",
    Declaration(declaration) {
      if (declaration.value.includes("rpx")) declaration.value = convert(declaration.value);
    },
  };
}
