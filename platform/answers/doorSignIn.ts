// Signing in at the customer's door.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { arrive, doorInfo, doorTermsOf, sendDoorCode, signInByCode } from "../world/ownOrders/doorSignIn";
import { orderFor, signIn } from "../world/ownOrders/moves";

/**
 * There are three ways to sign in: arrive, a code sent and then submitted, and the partner's
 * check. The last takes three calls, which prepare the data, read the terms and save the result.
 */
export default [
  answer(catalogue.signPageInfoApi, ({ world, engineer, origin, body }) =>
    doorInfo(world, engineer, body.orderNo, origin),
  ),
  answer(catalogue.arriveSignIn, ({ world, engineer, body }) => ({
    signInSuccess: arrive(world, engineer, body),
  })),
  answer(catalogue.sendSignCodeApi, ({ world, engineer, body }) =>
    sendDoorCode(world, engineer, body.orderNo),
  ),
  answer(catalogue.submitSignCodeApi, ({ world, engineer, body }) =>
    signInByCode(world, engineer, body.orderNo, body.code),
  ),

  // Check by the partner platform

  answer(catalogue.dodSignInPreApi, ({ world, engineer, body }) => {
    const { orderNo } = orderFor(world, engineer, body.orderNo, "signIn");
    // Sent as JSON text inside the field, not as a nested object.
    return { signInPreRes: JSON.stringify({ orderNo, workerId: engineer.id }) };
  }),
  answer(catalogue.dodSignInCheckApi, ({ world, engineer, body }) => {
    const { reasons, info } = doorTermsOf(orderFor(world, engineer, body.orderNo, "signIn"));
    // A missing canForceSignIn is sent as 0.
    return { hintMsg: reasons, canForceSignIn: info.canForceSignIn ?? 0 };
  }),
  answer(catalogue.saveDodSignInResultApi, ({ world, engineer, body }) => {
    // Signs in only if failReasons is empty or absent. With any reason given, the handler changes
    // nothing and returns no value.
    if (!body.failReasons) signIn(world, engineer, body.orderNo);
  }),
];
