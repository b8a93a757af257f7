// Signing in, registering, and sessions.
import * as catalogue from "@/apis/catalogue";
import { answer, answerWithoutSignIn, WithMessage } from "../answer";
import { refuse } from "../refusal";
import { closeSession, openSession } from "../world/sessions";
import * as signIn from "../world/sign-in";
import { rolesOf } from "../world/teams";

export default [
  answerWithoutSignIn(catalogue.getLoginDyncode, ({ world, body }) => signIn.requestCode(world, body)),

  answerWithoutSignIn(catalogue.login, ({ world, body }) => {
    const { loginType, mobile = "", password = "", vCode = "", wxCode = "" } = body;
    if (loginType === "password") return signIn.signInByPassword(world, mobile, password);
    if (loginType === "vCode") return signIn.signInByCode(world, mobile, vCode);
    if (loginType !== "wx") refuse("暂不支持该登录方式");
    const entry = signIn.signInByWechat(world, wxCode);
    return entry.uuid ? new WithMessage("该微信尚未绑定账号，请先注册", entry) : entry;
  }),

  answerWithoutSignIn(
    catalogue.bindUser,
    ({ world, body }) => new WithMessage("注册成功", signIn.register(world, body)),
  ),

  answerWithoutSignIn(catalogue.resetPassword, ({ world, body }) => {
    signIn.resetPassword(world, body.mobile, body.password, body.vCode);
    return new WithMessage("密码重置成功，请重新登录", {});
  }),

  answer(catalogue.validateToken, () => ({})),

  answer(catalogue.changeAppRole, ({ world, engineer, body }) => {
    if (!rolesOf(world, engineer).some(({ roleType }) => roleType === body.role))
      refuse("您没有该角色的权限");
    engineer.info.appRole = body.role;
  }),

  answer(catalogue.resetSelectRoleApi, ({ world, engineer }) => {
    engineer.info.appRole = rolesOf(world, engineer)[0]?.roleType;
  }),

  answer(catalogue.getAppTokenApi, ({ world, engineer }) => ({ token: openSession(world, engineer) })),

  answer(catalogue.logout, ({ world, token }) => closeSession(world, token)),

  // The platform's second service has no sessions of its own here, so there is nothing to close or save.
  answerWithoutSignIn(catalogue.jLogout, () => {}),
  answer(catalogue.saveJavaSessionApi, () => {}),
];
