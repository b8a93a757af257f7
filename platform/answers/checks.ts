/** What an engineer is asked before he may go on: confirmations of the back office, and his face. */
import QRCode from "qrcode";
import * as catalogue from "@/apis/catalogue";
import { post } from "@/apis/endpoint";
import type { NumberLike } from "@/apis/types";
import { answer } from "../answer";
import { ANSWER_PATH, confirmMasks, takeAnswer } from "../world/confirmations";
import { linkOf, resultOf, startFaceCheck } from "../world/faceChecks";
import { files } from "../world/storage";

/** The app learns this path from the confirmation itself. */
const answerConfirmation = post<{ id: NumberLike }>(ANSWER_PATH);

export default [
  answer(catalogue.queryFrontConfigMaskApi, ({ engineer, body }) => confirmMasks(engineer, body.type)),
  answer(answerConfirmation, ({ engineer, body }) => takeAnswer(engineer, String(body.id))),

  answer(catalogue.queryEbppUrlInfoApi, async ({ world, engineer, fileAddress }) => {
    const check = startFaceCheck(world, engineer);
    const url = linkOf(check);
    const key = `faceCheck/${check.registerNo}.png`;
    const picture = await QRCode.toBuffer(url, { width: 320, margin: 2 });
    files(world).set(key, { key, bytes: new Uint8Array(picture), meta: {} });
    return { url, code: fileAddress(key), outRegisterNo: check.registerNo };
  }),
  answer(catalogue.queryEbppRegisterResultApi, ({ world, engineer, body }) => ({
    isSelf: resultOf(world, engineer, body.outRegisterNo),
  })),
];
