/*
 * Keeps the city, districts and streets in which an engineer takes orders, and limits how often
 * they change. The first access creates the areas, empty for a new engineer and with sample
 * districts in 杭州市 for others. A save checks the city and each area against the region tree, then
 * updates that same stored object, which later reads return.
 */
import type { ServiceAreaBody, ServiceCityInfo } from "@/apis/catalogue/serviceAreas";
import { refuse } from "../refusal";
import type { Engineer } from "./engineers";
import { listIn } from "./lists";
import { cityNamed, districtsOf } from "./regions";
import { slice } from "./slice";
import { timeText } from "./times";
import type { World } from "./world";

const CHANGES_A_MONTH = 3;

const contractOf = slice(({ info }: Engineer) => {
  const city = "浙江省|杭州市";
  const areas: ServiceCityInfo = {
    city,
    cityCode: cityNamed(city)?.id,
    info: info.newEngineer
      ? {}
      : {
          defaultAreas: { [`${city}|西湖区`]: ["翠苑街道", "文新街道"] },
          teleComAreas: { [`${city}|滨江区`]: ["西兴街道", "长河街道"], [`${city}|萧山区`]: [] },
        },
  };
  /** `changes` contains a month for each time the areas were changed, because this is limited. */
  return { areas, changes: [] as string[] };
});

/** Returns the streets in which an engineer with a contract gets orders. */
export const serviceAreasOf = (engineer: Engineer): ServiceCityInfo => contractOf(engineer).areas;

export function saveServiceAreas(world: World, engineer: Engineer, sent: ServiceAreaBody) {
  const { areas, changes } = contractOf(engineer);
  const { city, cityCode, areaList, skipEditAreasFlag } = sent;
  const month = timeText(world.now()).slice(0, 7);
  // The list holds one entry for each saved change, so counting entries equal to this month gives
  // the changes already made in it.
  const isLimited = changes.filter((one) => one === month).length >= CHANGES_A_MONTH;
  if (isLimited && !Number(skipEditAreasFlag)) refuse(`服务区域每月最多修改${CHANGES_A_MONTH}次，请下月再试`);
  if (!city || cityNamed(city)?.id !== String(cityCode)) refuse("服务城市不正确，请重新选择");

  const texts = listIn(areaList);
  if (!texts.length) refuse("请选择服务区域");
  const defaultAreas: Record<string, string[]> = {};
  for (const text of texts) {
    // "西湖区|翠苑街道" gives district and street. "西湖区" alone leaves the street undefined and is
    // accepted as a bare district.
    const [name = "", street] = text.split("|");
    const district = districtsOf(String(cityCode)).find(({ fullname }) => fullname === name);
    const hasStreet = !street || district?.children.some(({ fullname }) => fullname === street);
    if (!district || !hasStreet) refuse(`${text.replace("|", "")}不在服务城市内，请重新选择`);
    // Texts of one district share a list, created at the first of them. A bare district keeps an
    // empty list.
    const streets = (defaultAreas[`${city}|${name}`] ??= []);
    if (street) streets.push(street);
  }
  // Spreading the old `info` keeps `teleComAreas`, which a save does not send. This and the count
  // come after the checks, so a refused save uses up no change.
  Object.assign(areas, { city, cityCode, info: { ...areas.info, defaultAreas } });
  changes.push(month);
}
