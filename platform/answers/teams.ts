import * as catalogue from "@/apis/catalogue";
import { answer, WithMessage } from "../answer";
import { qrPicture } from "../qrPicture";
import { refuse } from "../refusal";
import { listIn } from "../world/lists";
import * as teams from "../world/teams";

export default [
  answer(catalogue.teamList, ({ world, engineer }) => ({ teamList: teams.teamEntries(world, engineer) })),
  answer(catalogue.team, ({ world, engineer, fileAddress }) =>
    teams.teamDetail(world, engineer, fileAddress),
  ),
  answer(catalogue.createTeamGet, ({ engineer: { info, mobile, profile } }) => ({
    name: info.name ?? "",
    mobile,
    city: profile.serviceCity.replaceAll("|", "") || "杭州市",
    address: profile.address.replaceAll("|", ""),
  })),
  answer(catalogue.createTeamPost, ({ world, engineer, body }) =>
    teams.createTeam(world, engineer, body.serviceName, body.address),
  ),
  answer(catalogue.inviteJoin, async (call) => {
    const inviteCode = teams.codeOf(teams.teamOf(call.world, call.engineer));
    const link = `${call.origin}/tvd/appnew/pages/team/joinTeam?inviteCode=${inviteCode}`;
    return { inviteCode, wxCodeUrl: await qrPicture(call, `teams/${inviteCode}.png`, link) };
  }),
  answer(catalogue.joinTeam, ({ world, engineer, body }) => teams.joinTeam(world, engineer, body.inviteCode)),
  answer(catalogue.exitTeam, ({ world, engineer, body }) => {
    const failReason = teams.leaveTeams(world, engineer, listIn(body.teamIdList));
    return failReason ? { failReason } : new WithMessage("退出成功", {});
  }),
  answer(catalogue.changeTeamMemberLevel, ({ world, engineer, body }) =>
    teams.changeLevel(world, engineer, body.engineerId, body.level),
  ),
  answer(catalogue.deleteTeamMember, ({ world, engineer, body }) =>
    teams.removeMember(world, engineer, body.engineerId),
  ),
  answer(catalogue.teamVacation, ({ world, engineer }) =>
    teams.setVacation(world, engineer, !teams.isOnVacation(world, engineer)),
  ),
  answer(catalogue.autoAcceptOrder, ({ engineer: { info } }) => {
    if (info.autoAcceptOrderFlag === -1) refuse("您暂时没有自动接单的权限");
    info.autoAcceptOrderFlag = info.autoAcceptOrderFlag ? 0 : 1;
  }),
];
