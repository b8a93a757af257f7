/*
 * Answers the operations with which engineers change their password, mobile number, WeChat account
 * or personal details, or close their account. The handlers pass the fields of the call to the
 * world's account security functions and, where the app should show something, wrap the outcome in
 * a message. A change of WeChat spans three operations: one opens it and returns a QR code, one
 * confirms it without a session, and one tells the engineer whether it is done.
 */
import * as catalogue from "@/apis/catalogue";
import { answer, answerWithoutSignIn, WithMessage } from "../answer";
import { captchaPicture } from "../captchaPicture";
import { qrPicture } from "../qrPicture";
import { refuse } from "../refusal";
import * as security from "../world/accountSecurity";
import { newCaptcha, sendCode } from "../world/codes";

/**
 * The data is an empty object, because the message is all that this answer has to carry.
 */
const sent = (mobile: string) => new WithMessage(`验证码已发送至${mobile}`, {});

export default [
  answerWithoutSignIn(catalogue.settingCenterCaptchaApi, ({ world }) => {
    const { key, question } = newCaptcha(world);
    return { key, image: captchaPicture(question) };
  }),

  answer(catalogue.resetLoginPwd, ({ world, engineer, body }) =>
    security.changePassword(world, engineer, body.oldPwd, body.newPwd),
  ),

  answer(catalogue.getChangeVerifyCode, ({ world, engineer, body }) => {
    // A new number isn't `engineer.mobile` yet, so its code goes to the number in the body. For
    // the other code types the body's number is ignored.
    if (body.codeType === "changeMobile") {
      security.sendCodeToNewMobile(world, engineer, body.mobile);
      return sent(body.mobile);
    }
    sendCode(world, engineer.mobile, body.codeType);
    return sent(engineer.mobile);
  }),

  answer(catalogue.getChangeMobileInfo, ({ world, engineer }) => security.mobileAllowance(world, engineer)),
  answer(catalogue.settingChangeMobile, ({ world, engineer, body }) => {
    security.changeMobile(world, engineer, body.mobile, body.vcode);
    return new WithMessage("手机号更换成功", {});
  }),

  answer(catalogue.queryConfirmMobileSmsInfoApi, ({ engineer }) => security.confirmationInfo(engineer)),
  answer(catalogue.sendConfirmMobileSmsApi, ({ world, engineer }) => {
    sendCode(world, engineer.mobile, "confirmMobile");
    return sent(engineer.mobile);
  }),
  answer(catalogue.submitConfirmMobileCodeApi, ({ world, engineer, body }) =>
    security.confirmMobile(world, engineer, body.code),
  ),

  answer(catalogue.getChangeWxInfo, ({ world, engineer }) => security.wechatAllowance(world, engineer)),
  answer(catalogue.getWxChangeQrCode, async (call) => {
    const { world, engineer, body, origin } = call;
    // This runs before the picture is drawn, so if it throws, no QR code is handed out.
    security.openWechatChange(world, engineer, body.vcode);
    // The link starts with the address that the caller used. The code is also part of the
    // picture's name: engineer 7 with code 1234 gets `wechatChange/7-1234.png`, so another code
    // gives another picture.
    const link = origin + security.wechatChangeLink(engineer, body.vcode);
    return { url: await qrPicture(call, `wechatChange/${engineer.id}-${body.vcode}.png`, link) };
  }),
  answer(catalogue.checkChangeWxResult, ({ engineer }) => {
    // An engineer who never opened a change has no `wechatChange`; `?.` then yields undefined,
    // which is refused like an unfinished change.
    if (!security.securityOf(engineer).wechatChange?.isDone) refuse("新微信尚未确认");
  }),
  // The person with the new WeChat account doesn't have to be signed in.
  answerWithoutSignIn(catalogue.confirmChangeWxCode, ({ world, body }) =>
    security.confirmWechatChange(world, body.mobile, body.vcode, body.wxOpenId),
  ),

  answer(catalogue.changeProfileApi, ({ world, engineer, body }) => {
    security.changePerson(world, engineer, body.name, body.idCardNo);
    return new WithMessage("变更申请已提交，请重新登录", {});
  }),
  answer(catalogue.deleteProfileApi, ({ world, engineer, token, body }) => {
    // Only the exact text "delete" deletes; with another type the flag is false and the message
    // speaks of a cancelled service.
    security.closeAccount(world, engineer, token, body.type === "delete");
    return new WithMessage(body.type === "delete" ? "个人信息已删除" : "服务已注销", {});
  }),
];
