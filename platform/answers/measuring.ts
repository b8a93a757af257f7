// Measurements, and steps before the work at the customer's home.
import * as catalogue from "@/apis/catalogue";
import { answer, WithMessage } from "../answer";
import { confirmRisks, inspect, inspectionOf, risksOf } from "../world/ownOrders/inspection";
import { curtainsOf, draftOfRooms, roomsMeasured, saveCurtains } from "../world/ownOrders/measuring";
import { ownOrder } from "../world/ownOrders/moves";
import { EXAMPLE_PICTURE } from "../world/pictures";

export default [
  answer(catalogue.getMeasureData, ({ world, engineer, body }) => ({
    measureData: curtainsOf(world, engineer, body.orderNo),
    measureConfig: {},
  })),
  answer(catalogue.saveMeasureData, ({ world, engineer, body }) =>
    saveCurtains(world, engineer, body.orderNo, body.measureData),
  ),

  answer(catalogue.queryMeasureInfoConfigApi, ({ origin }) => ({
    examplePics: [origin + EXAMPLE_PICTURE],
  })),
  answer(catalogue.getOrSaveTempMeasureInfoApi, ({ world, engineer, body }) => {
    const draft = body.type === "save" ? body.info : undefined;
    return { info: draftOfRooms(world, engineer, body.orderNo, draft) ?? [] };
  }),
  answer(catalogue.queryGroundWallMeasureInfoApi, ({ world, body, fileAddress }) =>
    roomsMeasured(world, body.orderNo, fileAddress),
  ),

  answer(
    catalogue.getInspectionConfigApi,
    ({ world, engineer, body }) => inspectionOf(ownOrder(world, engineer, body.orderNo)).terms,
  ),
  answer(catalogue.orderInspectionApi, ({ world, engineer, body }) => inspect(world, engineer, body)),
  answer(catalogue.getOrderRiskConfirmConfigApi, ({ world, engineer, body }) => ({
    list: risksOf(ownOrder(world, engineer, body.orderNo)).terms,
  })),
  answer(catalogue.submitOrderRiskConfirmApi, ({ world, engineer, body }) => {
    confirmRisks(world, engineer, body);
    return new WithMessage("提交成功", {});
  }),
];
