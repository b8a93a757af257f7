// The service areas of an application, and their texts in the area popup and on the servers.

/** A city with those of its districts that are served. */
export interface CityArea {
  province: string;
  city: string;
  district: string[];
}

const textOf = ({ province, city, district }: CityArea) => [province, city, ...district].join("|");

/** Reads area texts, one for each city: "province|city|district|district". */
export const formatData = (texts: string[]): CityArea[] =>
  texts.filter(Boolean).map((text) => {
    const [province = "", city = "", ...district] = text.split("|");
    return { province, city, district };
  });

/** Returns the area texts of these areas, each only once. */
export const reformattedData = (areas: CityArea[]): string[] => [...new Set(areas.map(textOf))];

/** Returns the texts that are sent and stored, one for each district: "province|city|district". */
export const districtTexts = (areas: CityArea[]): string[] => [
  ...new Set(areas.flatMap((area) => area.district.map((name) => textOf({ ...area, district: [name] })))),
];

/** Reads district texts and groups them by the city's name. Anything after the district is ignored. */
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

/** Replaces an area by the one with this text, which comes from the area popup. */
export const replaceArea = (areas: CityArea[], old: CityArea, text: string) =>
  formatData(reformattedData(areas).map((known) => (known === textOf(old) ? text : known)));

export const removeArea = (areas: CityArea[], removed: CityArea) =>
  formatData(reformattedData(areas).filter((text) => text !== textOf(removed)));
