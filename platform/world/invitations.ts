import { refuse } from "../refusal";
import { redeemCode } from "./codes";
import type { Engineer } from "./engineers";
import { slice } from "./slice";
import { minutesAfter } from "./times";
import type { World } from "./world";

/** Invitation codes that an engineer has entered, at registration or later, by the name of their field. */
export const invitationOf = slice<Engineer, Record<string, string>>(() => ({}));

interface Invited {
  mobile: string;
  at: Date;
}

const SAMPLES: Record<string, string[]> = {
  13800000001: ["13800000008", "13800000011", "13800000012"],
};

/** Engineers who registered with this engineer's code, newest first. */
export const invitationsBy = slice<Engineer, Invited[]>(({ mobile }) =>
  (SAMPLES[mobile] ?? []).map((invited, index) => ({
    mobile: invited,
    at: minutesAfter(new Date(), -(index + 1) * 26 * 60),
  })),
);

const inviterWith = (world: World, inviteCode: string) =>
  world.engineers.find(({ info }) => info.inviteCode === inviteCode);

export const isInviteCode = (world: World, inviteCode: string) =>
  inviterWith(world, inviteCode) !== undefined;

export function noteInvitation(world: World, { mobile }: Engineer, inviteCode: string) {
  const inviter = inviterWith(world, inviteCode);
  if (inviter) invitationsBy(inviter).unshift({ mobile, at: world.now() });
}

/** Saves who invited the engineer. This can't be changed later. */
export function bindInviter(world: World, engineer: Engineer, inviteCode: string) {
  if (Number(engineer.info.canBindInviteCode) !== 1) refuse("您已绑定过邀请人");
  if (!inviteCode) refuse("请输入邀请码");
  const inviter = inviterWith(world, inviteCode);
  if (!inviter) refuse("邀请码不存在，请核对后重新输入");
  if (inviter === engineer) refuse("不能绑定自己的邀请码");
  invitationOf(engineer).inviteCode = inviteCode;
  noteInvitation(world, engineer, inviteCode);
  engineer.info.canBindInviteCode = 2;
}

interface Firm {
  mobile: string;
  name: string;
  /** Code of the engineer who invited the merchant. */
  inviteCode: string;
  at: Date;
}

interface InvitationPages {
  /** Merchants that registered on an invitation page. */
  firms: Firm[];
  /** How often an inviter's invitation pages were opened, by the inviter's code. */
  visits: Record<string, number>;
}

export const invitationPages = slice<World, InvitationPages>(() => ({ firms: [], visits: {} }));

export const FIRM_CODE = "registerFirm";

export function refuseKnownFirm(world: World, mobile: string) {
  if (invitationPages(world).firms.some((firm) => firm.mobile === mobile)) {
    refuse("该手机号已注册商家，请直接登录商家后台");
  }
}

export function registerFirm(world: World, { smsCode, ...firm }: Omit<Firm, "at"> & { smsCode: string }) {
  refuseKnownFirm(world, firm.mobile);
  redeemCode(world, firm.mobile, FIRM_CODE, smsCode);
  invitationPages(world).firms.push({ ...firm, at: world.now() });
}
