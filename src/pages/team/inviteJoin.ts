/** What a shared invitation says, and where its card opens the mini program. */
export const invitation = (name: string | undefined, inviteCode: string) => ({
  title: `${name ?? ""}邀请您加入ta的团队`,
  desc: "Qelvano",
  smallRoutineUrl: `/pages/index/index?appRedirectUrl=${encodeURIComponent(`/pages/team/joinTeam?inviteCode=${inviteCode}`)}`,
});
