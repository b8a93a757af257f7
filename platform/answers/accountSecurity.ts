import * as catalogue from "@/apis/catalogue";
import { answerAnyone } from "../answer";
import { captchaPicture } from "../captchaPicture";
import { newCaptcha } from "../world/codes";

export default [
  answerAnyone(catalogue.settingCenterCaptchaApi, ({ world }) => {
    const { key, question } = newCaptcha(world);
    return { key, image: captchaPicture(question) };
  }),
];
