/** The area that a partner applies for: districts of one city, or streets of one district. */
export interface PartnerArea {
  /** Province and city; for streets also the district. */
  place: string[];
  parts: string[];
}

export type AreaLevel = "district" | "street";

/** Reads the text from the area popup: all names from the province down, joined by "|". */
export function partnerArea(text: string, level: AreaLevel): PartnerArea {
  const names = text.split("|");
  const depth = level === "street" ? 3 : 2;
  return { place: names.slice(0, depth), parts: names.slice(depth) };
}

/** Returns the texts to send: one for each part, with the names above it. */
export const partTexts = ({ place, parts }: PartnerArea) =>
  [...new Set(parts)].map((part) => [...place, part].join("|"));
