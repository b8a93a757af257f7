/** Returns the title of a shared invitation, and the address that its card opens in the mini program. */
export const invitation = (name: string | undefined, inviteCode: string) => ({
  title: `${name ?? ""}邀请您加入ta的团队`,
  desc: "Qelvano",
  smallRoutineUrl: `/pages/index/index?appRedirectUrl=${encodeURIComponent(`/pages/team/joinTeam?inviteCode=${inviteCode}`)}`,
});
