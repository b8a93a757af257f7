/** What a partner wants to serve: districts of one city, or streets of one district. */
export interface PartnerArea {
  /** Province, city and, above streets, the district. */
  place: string[];
  parts: string[];
}

export type AreaLevel = "district" | "street";

/** Reads what the popup hands over: all names from the province down, joined by "|". */
export function partnerArea(text: string, level: AreaLevel): PartnerArea {
  const names = text.split("|");
  const depth = level === "street" ? 3 : 2;
  return { place: names.slice(0, depth), parts: names.slice(depth) };
}

/** What is sent: each part once, with the names above it. */
export const partTexts = ({ place, parts }: PartnerArea) =>
  [...new Set(parts)].map((part) => [...place, part].join("|"));
