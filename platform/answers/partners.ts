import * as catalogue from "@/apis/catalogue";
import { answer, WithMessage } from "../answer";
import { applicationsOf, applyAsPartner } from "../world/applications";
import { listIn } from "../world/lists";

export default [
  answer(
    catalogue.cityPartnerApplyApi,
    ({ world, engineer, body }) =>
      new WithMessage(applyAsPartner(world, engineer, "lock", listIn(body.areas)), undefined),
  ),
  answer(catalogue.cityPartnerApplyHistoryApi, ({ engineer }) => applicationsOf(engineer, "lock")),

  answer(
    catalogue.furnitureServiceApplyApi,
    ({ world, engineer, body }) =>
      new WithMessage(
        applyAsPartner(world, engineer, "furniture", body.areas.split(",").filter(Boolean)),
        undefined,
      ),
  ),
  answer(catalogue.furnitureServiceApplyHistoryApi, ({ engineer }) => ({
    history: applicationsOf(engineer, "furniture"),
  })),

  answer(
    catalogue.applyTelecomServiceApi,
    ({ world, engineer }) => new WithMessage(applyAsPartner(world, engineer, "telecom"), undefined),
  ),
  answer(catalogue.telecomServiceHistoryApi, ({ engineer }) => ({
    history: applicationsOf(engineer, "telecom"),
    depositAmount: engineer.info.depositAmount,
  })),
];
