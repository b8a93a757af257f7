import type { Config, DOMPurify } from "dompurify";
import { rpx } from "@/kit";

/** CSS declarations by tag; the text's own style goes before them, unless they are marked important. */
export type TagStyles = Record<string, string>;

const rules: Config = {
  USE_PROFILES: { html: true },
  // A style sheet would dress the whole app, nobody reads what is filled into a server text, and a tap on an
  // image map would put its page in the app's place.
  FORBID_TAGS: ["style", "form", "input", "textarea", "select", "button", "map", "area"],
};

/** Everything but an `<img>` that loads a file by itself. */
const LOADING_TAGS = ["video", "audio", "picture", "source", "track"];
const LOADING_ATTRIBUTES = ["srcset", "background", "poster"];
const LOADING_STYLE = /url|image|\\/i;

/** Decides which pictures a text may load; the others become links. Without it a text may load all. */
export type MayLoad = (address: string) => boolean;

/** Fills the box with markup that runs nothing, fits a phone and leads only to addresses that the app opens. */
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
      FORBID_ATTR: LOADING_ATTRIBUTES,
    }),
    RETURN_DOM_FRAGMENT: true,
  });
  // Before the content is part of the page, which loads its pictures at once.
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

/** Attributes weigh less than the app's styles, and a height beside a width would distort a shrunk picture. */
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
