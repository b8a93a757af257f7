import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";

export default [
  answer(catalogue.getEngineerLotteryInfoApi, () => ({ remainLotteryNum: 2, lotteryRecords: [] })),
];
