import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { bindInviter } from "../world/invitations";

export default [
  answer(catalogue.bindInviteCode, ({ world, engineer, body }) =>
    bindInviter(world, engineer, body.inviteCode),
  ),
];
