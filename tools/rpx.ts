import type { Plugin } from "postcss";

/** Style sheets give sizes in rpx, 750 to the screen's width; the root size makes 100rpx one rem. */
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
