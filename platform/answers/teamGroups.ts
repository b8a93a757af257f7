import * as catalogue from "@/apis/catalogue";
import { answer, WithMessage } from "../answer";
import { listIn } from "../world/lists";
import * as groups from "../world/teamGroups";
import { engineersIn, groupKey, personOf, teamOf } from "../world/teams";

export default [
  answer(catalogue.groupDetail, ({ world, engineer, body, fileAddress }) => {
    const group = groups.groupOf(world, engineer, body.groupId);
    return {
      groupName: group.name,
      groupMembers: groups.engineersOf(world, group).map((member) => personOf(member, fileAddress)),
    };
  }),
  answer(catalogue.getNotInGroupEngineers, ({ world, engineer, fileAddress }) =>
    engineersIn(world, groups.withoutGroup(teamOf(world, engineer))).map((member) => {
      const { wxImageUrl, ...person } = personOf(member, fileAddress);
      return { ...person, wx_image: wxImageUrl };
    }),
  ),
  answer(catalogue.getChangeGroupInfo, ({ world, engineer, body }) =>
    teamOf(world, engineer).groups.map((group) => ({
      groupId: groupKey(group),
      groupName: group.name,
      inGroup: group.memberIds.some((id) => String(id) === String(body.engineerId)) ? 1 : 0,
    })),
  ),
  answer(catalogue.createGroup, ({ world, engineer, body }) => groups.createGroup(world, engineer, body)),
  answer(catalogue.changeGroupName, ({ world, engineer, body }) =>
    groups.renameGroup(world, engineer, body.groupId, body.newGroupName),
  ),
  answer(catalogue.dismissGroup, ({ world, engineer, body }) =>
    groups.dismissGroup(world, engineer, body.groupId),
  ),
  answer(catalogue.addGroupMembers, ({ world, engineer, body }) => {
    groups.addMembers(world, engineer, body.groupId, listIn(body.newMemberIds));
    return new WithMessage("添加成功", {});
  }),
  answer(catalogue.deleteGroupMember, ({ world, engineer, body }) => {
    groups.removeMembers(world, engineer, body.groupId, listIn(body.deleteIdList));
    return new WithMessage("删除成功", {});
  }),
  answer(catalogue.changeGroupHeadman, ({ world, engineer, body }) => {
    groups.changeLeader(world, engineer, body.groupId, body.id);
    return new WithMessage("组长更换成功", {});
  }),
  answer(catalogue.changeGroup, ({ world, engineer, body }) => {
    groups.moveMember(world, engineer, body.oldGroupId, body.newGroupId, body.engineerId);
    return new WithMessage("小组更换成功", {});
  }),
];
