import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { ranking, scoredOrders, scoresFor } from "../world/serviceScores";

export default [
  answer(catalogue.getMyServiceScore, ({ world, engineer, body }) => scoresFor(world, engineer, body)),
  answer(catalogue.userServiceScores, ({ world, engineer, body, fileAddress }) => ({
    list: ranking(world, engineer, body, fileAddress),
  })),
  answer(catalogue.vendorServiceScoreDetail, ({ world, engineer, body }) =>
    scoredOrders(world, engineer, body),
  ),
  answer(catalogue.userServiceScoreDetail, ({ world, engineer, body }) =>
    scoredOrders(world, engineer, { ...body, engineerId: body.engineerId || engineer.id }),
  ),
];
