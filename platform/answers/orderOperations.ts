// Checks that the app makes before it opens the page of an operation.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { enterWriteOff } from "../world/ownOrders/writeOffEntry";

export default [
  answer(catalogue.canEnterWriteOffPage, ({ world, engineer, body }) =>
    enterWriteOff(world, engineer, body.orderNo),
  ),
];
