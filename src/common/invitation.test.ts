import { expect, test } from "vitest";
import { engineerInvitation, firmInvitation } from "./invitation";

const encoded = "%2Fpages%2FactivityPages%2FinviteFirmAndEngineer%2F";

test.each([
  [engineerInvitation("Q10001"), "inviteEngineer"],
  [firmInvitation("Q10001"), "inviteFirm"],
])(
  "links an invitation to the registration page with its code, on the web and in the mini program",
  (record, page) => {
    expect(record).toMatchObject({
      url: `/tvd/appnew/pages/activityPages/inviteFirmAndEngineer/${page}?inviteCode=Q10001`,
      smallRoutineUrl: `/pages/index/index?ignoreToken=true&appRedirectUrl=${encoded}${page}%3FinviteCode%3DQ10001`,
    });
  },
);
