// The streets that an engineer serves under contract, and their texts on the servers.
import type { District } from "@/apis/catalogue/places";
import type { ServiceAreaBody, ServiceCityInfo, StreetsByDistrict } from "@/apis/catalogue/serviceAreas";
import { listOf } from "@/apis/serverList";
import { isStreet, type Selection } from "@/pages/common/forms/regionChoice";

export interface ServedDistrict {
  district: string;
  /** Names of the served streets. If the whole district is served, this contains only the district's own name. */
  streets: string[];
}

export function servedDistricts(areas: StreetsByDistrict = {}): ServedDistrict[] {
  return Object.entries(areas).map(([names, list]) => {
    const district = names.split("|").at(-1) ?? "";
    const streets = listOf(list);
    return { district, streets: streets.length ? streets : [district] };
  });
}

export const streetsText = ({ district, streets }: ServedDistrict) =>
  streets.every((street) => street === district) ? "全部区域" : streets.join("、");

export const areaTexts = (served: ServedDistrict[]): string[] =>
  served.flatMap(({ district, streets }) =>
    streets.map((street) => (street === district ? district : `${district}|${street}`)),
  );

/** Compares areas in any order, because the servers don't keep the order in which they were sent. */
const hasSameTexts = (some: string[], others: string[]) =>
  some.toSorted().join() === others.toSorted().join();

export const hasSameAreas = (some: ServedDistrict[], others: ServedDistrict[]) =>
  hasSameTexts(areaTexts(some), areaTexts(others));

/** Returns whether exactly these areas were sent. */
export const isSent = (served: ServedDistrict[], { areaList }: ServiceAreaBody): boolean =>
  hasSameTexts(areaTexts(served), JSON.parse(areaList) as string[]);

export const isOnRecord = ({ cityCode, info }: ServiceCityInfo, sent: ServiceAreaBody): boolean =>
  String(cityCode) === String(sent.cityCode) && isSent(servedDistricts(info?.defaultAreas), sent);

export interface CityPlace {
  /** The names of province and city, in the form "province|city". */
  city: string;
  cityCode: string;
}

export const savedCity = ({ city, cityCode }: ServiceCityInfo): CityPlace => ({
  city: city ?? "",
  cityCode: String(cityCode ?? ""),
});

/**
 * Returns the city to edit: the requested one, or else the saved one. Never combines the name of one city
 * with the code of the other.
 */
export function cityToEdit(asked: CityPlace, record: ServiceCityInfo): CityPlace {
  const saved = savedCity(record);
  const isSaved = !asked.cityCode || asked.cityCode === saved.cityCode;
  return isSaved ? { ...saved, city: saved.city || asked.city } : asked;
}

/** A district with the names of its streets. Towns have none. */
export interface DistrictToServe extends Selection {
  streets: string[];
}

const getAreaName = ({ fullname, name }: Partial<District>) => fullname || name || "";

export function districtToServe(district: District): DistrictToServe {
  const place = { code: String(district.id), name: getAreaName(district) };
  const streets = isStreet(place) ? [] : [...new Set(listOf(district.children).map(getAreaName))];
  // Long names first: each of them takes a whole row.
  return { ...place, streets: streets.toSorted((one, other) => other.length - one.length) };
}

/** Returns the names that can be ticked in a district. */
export const partsOf = ({ name, streets }: DistrictToServe) => (streets.length ? streets : [name]);

/** The ticked names by the code of their district. Districts without ticks are left out. */
export type SelectBox = Record<string, string[]>;

export function withTicks(box: SelectBox, district: DistrictToServe, ticked: string[]): SelectBox {
  const { [district.code]: _before, ...others } = box;
  const names = partsOf(district).filter((name) => ticked.includes(name));
  return names.length ? { ...others, [district.code]: names } : others;
}

/** Returns the ticks for the saved areas, without names that no longer exist in the city. */
export function ticksOf(served: ServedDistrict[], districts: DistrictToServe[]): SelectBox {
  return districts.reduce<SelectBox>((box, district) => {
    const saved = served.find((one) => one.district === district.name);
    if (!saved) return box;
    // The district's own name means all of it. It is saved for districts without streets, which may have some now.
    const isWhole = saved.streets.includes(district.name);
    return withTicks(box, district, isWhole ? partsOf(district) : saved.streets);
  }, {});
}

/** Returns the districts with ticks, sorted by their code as the servers require. */
export const tickedDistricts = (box: SelectBox, districts: DistrictToServe[]): ServedDistrict[] =>
  districts
    .filter(({ code }) => box[code])
    .toSorted((one, other) => Number(one.code) - Number(other.code))
    .map(({ code, name }) => ({ district: name, streets: box[code] }));
