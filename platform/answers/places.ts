// Regions and addresses.
import * as catalogue from "@/apis/catalogue";
import { answerWithoutSignIn } from "../answer";
import { receiverIn } from "../world/addresses";
import { CITY_CENTRE } from "../world/orders";
import { districtsOf, regionsBelow } from "../world/regions";

export default [
  answerWithoutSignIn(catalogue.getCityByIp, () => JSON.stringify({ content: { point: CITY_CENTRE } })),
  answerWithoutSignIn(catalogue.getDistrictInfo, ({ body }) => {
    const id = String(body.districtId ?? "");
    // "0" and an empty id both mean the whole country.
    return { result: regionsBelow(id === "0" ? "" : id) };
  }),
  answerWithoutSignIn(catalogue.getDistrictAndTownInfoApi, ({ body }) => ({
    result: districtsOf(String(body.districtId)),
  })),
  answerWithoutSignIn(catalogue.addressResolutionApi, ({ body }) => ({ result: receiverIn(body.address) })),
];
