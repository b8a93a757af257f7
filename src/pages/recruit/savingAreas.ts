import { $apis } from "@/apis";
import type { ServiceAreaBody } from "@/apis/catalogue/serviceAreas";
import { goBackOrHome } from "@/common/utils";
import { reportProgramError } from "@/kit";
import { $store } from "@/store";
import { areaTexts, isOnRecord, isSent, type CityPlace, type ServedDistrict } from "./contractAreas";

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

/** The step that saves contract areas, for `handIn`; `served` are those on record when the page has opened. */
export const savingAreas = (served: () => ServedDistrict[]) => ({
  loading: "添加中",
  send: (body: ServiceAreaBody) =>
    $apis.editServiceAreaApi(body).catch((failure: { msg?: string }) => {
      throw Object.assign(failure, { msg: failure.msg || "提交失败" });
    }),
  known: async (body: ServiceAreaBody) => ({ isUnchanged: isSent(served(), body) }),
  // The record cannot tell whether the same areas were saved again; to try that once more does no harm.
  hasHappened: async (body: ServiceAreaBody, before?: { isUnchanged: boolean }) =>
    !before?.isUnchanged && isOnRecord((await $apis.getServiceCityInfoApi()).data, body),
  done: "设置成功",
  after: () => void $store.dispatch("getAppCommonConfig").catch(reportProgramError),
  leave: goBackOrHome,
});
