import { $apis } from "@/apis";
import type { ServiceAreaBody } from "@/apis/catalogue/serviceAreas";
import { goBackOrHome, toast } from "@/common/utils";
import { withLoadingMask, reportProgramError, restartPage, showModal } from "@/kit";
import { $store } from "@/store";
import {
  areaTexts,
  hasSameAreas,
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
 * Returns whether the areas may be saved. They replace all areas on the servers: if those have changed since the page has
 * loaded them (`known`), it starts again with the new ones. Asks before saving streets of another city, because a
 * contract covers one city.
 */
async function mayReplaceAreas(sent: ServiceAreaBody, known: ServedDistrict[]): Promise<boolean> {
  const { cityCode, city } = sent;
  const record = (await withLoadingMask("核对中", $apis.getServiceCityInfoApi)).data;
  const saved = savedCity(record);
  const stored = servedDistricts(record.info?.defaultAreas);
  if (!stored.length) return true;
  if (saved.cityCode === String(cityCode)) {
    if (hasSameAreas(stored, known) || isSent(stored, sent)) return true;
    toast("服务区域已在别处修改，请核对后再保存");
    restartPage();
    return false;
  }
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
  before: (body: ServiceAreaBody) => mayReplaceAreas(body, served()),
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
