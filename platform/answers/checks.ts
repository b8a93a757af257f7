// Checks before the engineer can continue: questions from the back office, and face checks.
import * as catalogue from "@/apis/catalogue";
import { post } from "@/apis/endpoint";
import type { NumberLike } from "@/apis/types";
import { answer } from "../answer";
import { qrPicture } from "../qrPicture";
import { ANSWER_PATH, confirmMasks, takeAnswer } from "../world/confirmations";
import { linkOf, resultOf, startFaceCheck } from "../world/faceChecks";

/** Not in the catalogue: the app gets this path from the question itself. */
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
