import { $apis } from "@/apis";
import type { ServiceAreaBody } from "@/apis/catalogue/serviceAreas";
import { goBackOrHome } from "@/common/utils";
import { reportProgramError } from "@/kit";
import { $store } from "@/store";
import { areaTexts, isOnRecord, type CityPlace, type ServedDistrict } from "./contractAreas";

/** What is sent. An engineer whom the platform has asked to look at his areas may change them at any time. */
export const areasBody = (
  { city, cityCode }: CityPlace,
  served: ServedDistrict[],
  isAsked: boolean,
): ServiceAreaBody => ({
  city,
  cityCode,
  areaList: JSON.stringify(areaTexts(served)),
  ...(isAsked && { skipEditAreasFlag: 1 }),
});

/** The step that saves contract areas, for `handIn`. */
export const savingAreas = {
  loading: "添加中",
  send: (body: ServiceAreaBody) => $apis.editServiceAreaApi(body),
  hasHappened: async (body: ServiceAreaBody) => isOnRecord((await $apis.getServiceCityInfoApi()).data, body),
  done: "设置成功",
  after: () => void $store.dispatch("getAppCommonConfig").catch(reportProgramError),
  leave: goBackOrHome,
};
