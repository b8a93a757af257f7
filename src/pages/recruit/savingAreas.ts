import { $apis } from "@/apis";
import type { ServiceAreaBody } from "@/apis/catalogue/serviceAreas";
import { goBackOrHome } from "@/common/utils";
import { withLoadingMask, reportProgramError, showModal } from "@/kit";
import { $store } from "@/store";
import {
  areaTexts,
  isOnRecord,
  isSent,
  savedCity,
  servedDistricts,
  type CityPlace,
  type ServedDistrict,
} from "./contractAreas";

const nameOf = (city: string) => city.split("|").at(-1) || "原城市";

/**
 * Returns the contract areas to send. If the platform has asked the engineer to check them (`isAsked`), the monthly
 * limit of changes does not apply.
 */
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

/**
 * Asks before saving streets of another city: a contract covers one city, so those of the old city are
 * deleted.
 */
async function agreesToReplaceCity({ cityCode, city }: ServiceAreaBody): Promise<boolean> {
  const record = (await withLoadingMask("核对中", $apis.getServiceCityInfoApi)).data;
  const saved = savedCity(record);
  const hasAreas = servedDistricts(record.info?.defaultAreas).length > 0;
  if (!hasAreas || saved.cityCode === String(cityCode)) return true;
  const { confirm } = await showModal({
    title: "更换服务城市？",
    content: `只能服务一个城市。保存${nameOf(city)}的街道后，${nameOf(saved.city)}的服务街道会被清除。`,
    confirmText: "更换并保存",
  });
  return confirm;
}

/** Returns the options of `createSubmit` for saving contract areas. `served` returns the areas saved before. */
export const savingAreas = (served: () => ServedDistrict[]) => ({
  loading: "添加中",
  before: agreesToReplaceCity,
  send: (body: ServiceAreaBody) =>
    $apis.editServiceAreaApi(body).catch((failure: { msg?: string }) => {
      throw Object.assign(failure, { msg: failure.msg || "提交失败" });
    }),
  known: async (body: ServiceAreaBody) => ({ isUnchanged: isSent(served(), body) }),
  // If the same areas were saved before, they prove nothing. Then they are sent again, which does no harm.
  wasReceived: async (body: ServiceAreaBody, before: { isUnchanged: boolean }) =>
    !before.isUnchanged && isOnRecord((await $apis.getServiceCityInfoApi()).data, body),
  done: "设置成功",
  after: () => void $store.dispatch("getAppCommonConfig").catch(reportProgramError),
  leave: goBackOrHome,
});
