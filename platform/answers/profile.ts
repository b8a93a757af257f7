// The engineer's profile.
import * as catalogue from "@/apis/catalogue";
import { answer, WithMessage } from "../answer";
import { medalsOf } from "../world/medals";
import { changeAvatar, changeUrgentMobile, profileOf } from "../world/profile";

export default [
  answer(catalogue.getProfileApi, ({ engineer, fileAddress }) => profileOf(engineer, fileAddress)),
  answer(catalogue.changeAvatarApi, ({ world, engineer, body }) =>
    changeAvatar(world, engineer, body.avatarUrl),
  ),
  answer(catalogue.changeUrgentMobileApi, ({ engineer, body }) => {
    changeUrgentMobile(engineer, body.urgentMobile);
    return new WithMessage("设置成功", {});
  }),
  answer(catalogue.medalWallApi, ({ engineer }) => medalsOf(engineer)),
];
