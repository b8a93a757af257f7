import type { Config, DOMPurify } from "dompurify";
import { rpx } from "@/kit";

/** CSS declarations by tag name. Inline styles of the text win unless a declaration is `!important`. */
export type TagStyles = Record<string, string>;

/** Browsers make elements with these attributes global variables, which the app could take for its own. */
const NAMING_ATTRIBUTES = ["id", "name"];

const rules: Config = {
  USE_PROFILES: { html: true },
  // Style sheets would affect the whole app, input into a server text is never read, and a tap on an image map
  // would replace the app by another page.
  FORBID_TAGS: ["style", "form", "input", "textarea", "select", "button", "map", "area"],
  FORBID_ATTR: NAMING_ATTRIBUTES,
};

/**
 * Tags that load files by themselves; below, attributes and styles that do. The `src` of an `<img>` is checked
 * separately.
 */
const LOADING_TAGS = ["video", "audio", "picture", "source", "track"];
const LOADING_ATTRIBUTES = ["srcset", "background", "poster"];
const LOADING_STYLE = /url|image|\\/i;

/** Returns whether a text may load this picture; others become links. Without this function, all are loaded. */
export type MayLoad = (address: string) => boolean;

/** Fills `box` with markup that runs no scripts, fits a phone and links only to addresses that the app can open. */
export function fillWithHtml(
  box: HTMLElement,
  purifier: DOMPurify,
  html: string,
  tagStyles: TagStyles = {},
  mayLoad?: MayLoad,
) {
  const content = purifier.sanitize(html, {
    ...rules,
    ...(mayLoad && {
      FORBID_TAGS: [...(rules.FORBID_TAGS ?? []), ...LOADING_TAGS],
      FORBID_ATTR: [...NAMING_ATTRIBUTES, ...LOADING_ATTRIBUTES],
    }),
    RETURN_DOM_FRAGMENT: true,
  });
  // Remove pictures before the content is in the page, where they would start loading at once.
  if (content && mayLoad) limitLoading(content, mayLoad);
  box.replaceChildren(content ?? "");
  for (const [tag, style] of Object.entries(tagStyles)) {
    box.querySelectorAll(tag).forEach((element) => {
      element.setAttribute("style", `${style};${element.getAttribute("style") ?? ""}`);
    });
  }
  box.querySelectorAll("[style*=rpx]").forEach((element) => {
    element.setAttribute("style", rpx(element.getAttribute("style") ?? ""));
  });
  box.querySelectorAll("a").forEach(keepOpenableAddress);
  box.querySelectorAll("img").forEach(keepShape);
  box.querySelectorAll("table").forEach(letScroll);
}

function limitLoading(content: DocumentFragment, mayLoad: MayLoad) {
  for (const element of content.querySelectorAll("[style]")) {
    if (LOADING_STYLE.test(element.getAttribute("style") ?? "")) element.removeAttribute("style");
  }
  for (const picture of content.querySelectorAll("img")) {
    const address = picture.getAttribute("src") ?? "";
    if (/^data:/i.test(address) || mayLoad(address)) continue;
    const link = content.ownerDocument.createElement("a");
    link.setAttribute("href", address);
    link.textContent = "查看图片";
    picture.replaceWith(link);
  }
}

function keepOpenableAddress(link: HTMLAnchorElement) {
  const address = (link.getAttribute("href") ?? "").trim().replace(/^\/\//, "https://");
  if (/^(https?|tel|mailto):/i.test(address)) link.href = address;
  else link.removeAttribute("href");
}

/**
 * Copies width or height from the attributes to the style, because the app's styles override attributes. With a
 * width, the height is left out: it would distort pictures that are shrunk to fit the screen.
 */
function keepShape(picture: HTMLImageElement) {
  const given = (side: "width" | "height") => {
    const attribute = picture.getAttribute(side) ?? "";
    return picture.style[side] || (/^\d+$/.test(attribute) ? `${attribute}px` : attribute);
  };
  const width = given("width");
  const height = width ? "" : given("height");
  Object.assign(picture.style, { width, height });
}

function letScroll(table: HTMLTableElement) {
  const area = table.ownerDocument.createElement("div");
  area.className = "safe-html__table";
  table.replaceWith(area);
  area.append(table);
}
