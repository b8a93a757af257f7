import * as catalogue from "@/apis/catalogue";
import { answer, answerWithoutSignIn, WithMessage } from "../answer";
import { sendCode, solveCaptcha } from "../world/codes";
import * as invitations from "../world/invitations";
import { pageOf } from "../world/lists";
import * as dividends from "../world/money/dividends";

const INCOME_PAGE = 10;

export default [
  answer(catalogue.bindInviteCode, ({ world, engineer, body }) =>
    invitations.bindInviter(world, engineer, body.inviteCode),
  ),

  answerWithoutSignIn(catalogue.countInviteClickApi, ({ world, body: { inviteCode } }) => {
    const { visits } = invitations.invitationPages(world);
    visits[inviteCode] = (visits[inviteCode] ?? 0) + 1;
  }),
  answerWithoutSignIn(catalogue.getRegisterDynamicCodeApi, ({ world, body }) => {
    solveCaptcha(world, body.captchaKey, body.captchaVal);
    invitations.refuseKnownFirm(world, body.mobile);
    sendCode(world, body.mobile, invitations.FIRM_CODE);
  }),
  answerWithoutSignIn(catalogue.registerApi, ({ world, body }) => {
    const { mobile, userName: name, registerCode: inviteCode, smsCode } = body;
    invitations.registerFirm(world, { mobile, name, inviteCode, smsCode });
    return new WithMessage("注册成功，请登录商家后台下单", {});
  }),

  answer(catalogue.getShareBalanceApi, ({ world, engineer }) => dividends.shareBalance(world, engineer)),
  answer(catalogue.withdrawShareToBalanceApi, ({ world, engineer, body }) =>
    dividends.moveShareToWallet(world, engineer, body.amount),
  ),
  answer(catalogue.getShareWithdrawListApi, ({ engineer }) => ({
    shareWithdrawList: dividends.movedShares(engineer),
  })),
  answer(catalogue.getShareWithdrawReportsApi, ({ world }) => ({
    shareWithdrawReports: dividends.movedSharesLately(world),
  })),
  answer(catalogue.receiveCopartnerVipCardApi, ({ world, engineer }) =>
    dividends.receiveMembership(world, engineer),
  ),
  answer(catalogue.shareOrderRankingApi, ({ world }) => ({
    shareRankingList: dividends.shareRanking(world),
  })),

  answer(catalogue.getShareInviteInfoApi, ({ world, engineer }) => dividends.inviteSummary(world, engineer)),
  answer(catalogue.getShareInviteEngineerListApi, ({ world, engineer, body }) => ({
    inviteEngineerList: dividends.inviteesOf(world, engineer, "engineer", Number(body.expired) === 1),
  })),
  answer(catalogue.getShareInviteChannelListApi, ({ world, engineer }) => ({
    inviteChannelList: dividends.inviteesOf(world, engineer, "firm"),
  })),
  answer(catalogue.getShareOrderListApi, ({ world, engineer, body }) => {
    const kind = ({ 1: "engineer", 2: "firm" } as const)[Number(body.shareType)];
    const income = dividends.shareIncome(world, engineer, kind);
    return {
      pages: Math.ceil(income.length / INCOME_PAGE),
      count: income.length,
      shareOrderList: pageOf(income, { page: body.pageNum, pageSize: INCOME_PAGE }),
    };
  }),
];
