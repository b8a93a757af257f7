/** The service areas of an application, and the texts by which popup and servers know them. */
import { readJson } from "@/common/readJson";

/** One city with the districts that are served there. */
export interface CityArea {
  province: string;
  city: string;
  district: string[];
}

const textOf = ({ province, city, district }: CityArea) => [province, city, ...district].join("|");

/** Reads area texts, each a city: "province|city|district|district". */
export const formatData = (texts: string[]): CityArea[] =>
  texts.filter(Boolean).map((text) => {
    const [province = "", city = "", ...district] = text.split("|");
    return { province, city, district };
  });

/** The area texts again; equal areas make one. */
export const reformattedData = (areas: CityArea[]): string[] => [...new Set(areas.map(textOf))];

/** What is sent and kept: each district by itself, "province|city|district". */
export const districtTexts = (areas: CityArea[]): string[] => [
  ...new Set(areas.flatMap((area) => area.district.map((name) => textOf({ ...area, district: [name] })))),
];

/** Reads district texts; a city's name stands for one city, and what follows the district does not count. */
export function citiesOf(texts: string[]): CityArea[] {
  const cities = new Map<string, CityArea>();
  for (const text of texts) {
    const [province = "", city = "", district] = text.split("|");
    const area = cities.get(city) ?? { province, city, district: [] };
    if (district) area.district.push(district);
    cities.set(city, area);
  }
  return [...cities.values()];
}

/** Puts the area that the popup has handed over in the place of another. */
export const replaceArea = (areas: CityArea[], old: CityArea, text: string) =>
  formatData(reformattedData(areas).map((known) => (known === textOf(old) ? text : known)));

export const removeArea = (areas: CityArea[], removed: CityArea) =>
  formatData(reformattedData(areas).filter((text) => text !== textOf(removed)));

/** The texts that a page's query holds as JSON; none where it holds anything else. */
export function textsIn(json?: string): string[] {
  const list = readJson(json);
  return Array.isArray(list) ? list.map(String) : [];
}
