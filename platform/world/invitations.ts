import { refuse } from "../refusal";
import type { Engineer } from "./engineers";
import { slice } from "./slice";
import type { World } from "./world";

/** The codes that an engineer has named: when he registered, or later for the one who invited him. */
export const invitationOf = slice<Engineer, Record<string, string>>(() => ({}));

/** Says who has invited him, which stands for good. */
export function bindInviter(world: World, engineer: Engineer, inviteCode: string) {
  if (Number(engineer.info.canBindInviteCode) !== 1) refuse("您已绑定过邀请人");
  if (!inviteCode) refuse("请输入邀请码");
  const inviter = world.engineers.find(({ info }) => info.inviteCode === inviteCode);
  if (!inviter) refuse("邀请码不存在，请核对后重新输入");
  if (inviter === engineer) refuse("不能绑定自己的邀请码");
  invitationOf(engineer).inviteCode = inviteCode;
  engineer.info.canBindInviteCode = 2;
}
