import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { refuse } from "../refusal";

export default [
  answer(catalogue.teamVacation, ({ engineer }) => {
    engineer.info.vacationStatus = !engineer.info.vacationStatus;
  }),
  answer(catalogue.autoAcceptOrder, ({ engineer: { info } }) => {
    if (info.autoAcceptOrderFlag === -1) refuse("您暂时没有自动接单的权限");
    info.autoAcceptOrderFlag = info.autoAcceptOrderFlag ? 0 : 1;
  }),
];
