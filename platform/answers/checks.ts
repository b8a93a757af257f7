/** What an engineer is asked before he may go on: confirmations of the back office, and his face. */
import * as catalogue from "@/apis/catalogue";
import { post } from "@/apis/endpoint";
import type { NumberLike } from "@/apis/types";
import { answer } from "../answer";
import { qrPicture } from "../qrPicture";
import { ANSWER_PATH, confirmMasks, takeAnswer } from "../world/confirmations";
import { linkOf, resultOf, startFaceCheck } from "../world/faceChecks";

/** The app learns this path from the confirmation itself. */
const answerConfirmation = post<{ id: NumberLike }>(ANSWER_PATH);

export default [
  answer(catalogue.queryFrontConfigMaskApi, ({ engineer, body }) => confirmMasks(engineer, body.type)),
  answer(answerConfirmation, ({ engineer, body }) => takeAnswer(engineer, String(body.id))),

  answer(catalogue.queryEbppUrlInfoApi, async (call) => {
    const check = startFaceCheck(call.world, call.engineer);
    const url = linkOf(check);
    const code = await qrPicture(call, `faceCheck/${check.registerNo}.png`, url);
    return { url, code, outRegisterNo: check.registerNo };
  }),
  answer(catalogue.queryEbppRegisterResultApi, ({ world, engineer, body }) => ({
    isSelf: resultOf(world, engineer, body.outRegisterNo),
  })),
];
