/*
 * Lists fines, shows their details and takes appeals.
 */
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { pageOf } from "../world/lists";
import { appealFine, finedOrder, fineDetail, finesIn, finesToTake } from "../world/money/fines";

/**
 * The first two calls use the same search, but only the first cuts the result into pages; the
 * withdrawal list returns every match. For details, the fine is looked up through finedOrder
 * before fineDetail describes it.
 */
export default [
  answer(catalogue.deductOrderList, ({ world, engineer, body }) => ({
    deductOrderList: pageOf(finesIn(world, engineer, body), body),
  })),
  answer(catalogue.getWithdrawDeductOrderList, ({ world, engineer, body }) => ({
    deductOrderList: finesIn(world, engineer, body),
  })),
  answer(catalogue.getToDeductOrderListApi, ({ world, engineer }) => ({
    toDeductOrderList: finesToTake(world, engineer),
  })),
  answer(catalogue.deductOrderDetail, ({ world, engineer, body, fileAddress }) =>
    fineDetail(engineer, finedOrder(world, engineer, body.deductId), fileAddress),
  ),
  answer(catalogue.appealComplainApi, ({ world, engineer, body }) => appealFine(world, engineer, body)),
];
