/** The streets that an engineer serves under contract, and the texts by which the servers know them. */
import type { District } from "@/apis/catalogue/places";
import type { ServiceAreaBody, ServiceCityInfo, StreetsByDistrict } from "@/apis/catalogue/serviceAreas";
import { listOf } from "@/apis/serverList";
import { isStreet, type Selection } from "@/pages/common/forms/regionChoice";

export interface ServedDistrict {
  district: string;
  /** Where all of the district is served, its own name alone. */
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

/** Whether just these were sent; the servers have an order of their own. */
export function isSent(served: ServedDistrict[], { areaList }: ServiceAreaBody): boolean {
  const texts = JSON.parse(areaList) as string[];
  return areaTexts(served).toSorted().join() === texts.toSorted().join();
}

export const isOnRecord = ({ cityCode, info }: ServiceCityInfo, sent: ServiceAreaBody): boolean =>
  String(cityCode) === String(sent.cityCode) && isSent(servedDistricts(info?.defaultAreas), sent);

export interface CityPlace {
  /** "province|city" */
  city: string;
  cityCode: string;
}

export const savedCity = ({ city, cityCode }: ServiceCityInfo): CityPlace => ({
  city: city ?? "",
  cityCode: String(cityCode ?? ""),
});

/** The city to edit: the one asked for, or else the one on record. Name and code are never of two cities. */
export function cityToEdit(asked: CityPlace, record: ServiceCityInfo): CityPlace {
  const saved = savedCity(record);
  const isSaved = !asked.cityCode || asked.cityCode === saved.cityCode;
  return isSaved ? { ...saved, city: saved.city || asked.city } : asked;
}

/** A district with the names of its streets; none where it is one itself. */
export interface DistrictToServe extends Selection {
  streets: string[];
}

const getAreaName = ({ fullname, name }: Partial<District>) => fullname || name || "";

export function districtToServe(district: District): DistrictToServe {
  const place = { code: String(district.id), name: getAreaName(district) };
  const streets = isStreet(place) ? [] : [...new Set(listOf(district.children).map(getAreaName))];
  // The long names take a row of their own, so they stand together.
  return { ...place, streets: streets.toSorted((one, other) => other.length - one.length) };
}

/** What can be ticked in a district. */
export const partsOf = ({ name, streets }: DistrictToServe) => (streets.length ? streets : [name]);

/** The ticked names by the code of their district; a district without any has no entry. */
export type SelectBox = Record<string, string[]>;

export function withTicks(box: SelectBox, district: DistrictToServe, ticked: string[]): SelectBox {
  const { [district.code]: _before, ...others } = box;
  const names = partsOf(district).filter((name) => ticked.includes(name));
  return names.length ? { ...others, [district.code]: names } : others;
}

/** The ticks to begin with. Names that a city no longer has are left out. */
export function ticksOf(served: ServedDistrict[], districts: DistrictToServe[]): SelectBox {
  return districts.reduce<SelectBox>((box, district) => {
    const saved = served.find((one) => one.district === district.name);
    if (!saved) return box;
    // A district without streets, saved before there were any, is served as a whole.
    const isWhole = saved.streets.includes(district.name);
    return withTicks(box, district, isWhole ? partsOf(district) : saved.streets);
  }, {});
}

/** In the order of their codes, as the servers want them. */
export const tickedDistricts = (box: SelectBox, districts: DistrictToServe[]): ServedDistrict[] =>
  districts
    .filter(({ code }) => box[code])
    .toSorted((one, other) => Number(one.code) - Number(other.code))
    .map(({ code, name }) => ({ district: name, streets: box[code] }));
