import * as catalogue from "@/apis/catalogue";
import { answer, answerWithoutSignIn, WithMessage } from "../answer";
import { ORDER_CATEGORY_CONFIG, saveProfileField, saveSkills, serviceProfile } from "../world/serviceProfile";

export default [
  answer(catalogue.getServiceBaseInfo, ({ engineer }) => serviceProfile(engineer)),
  answer(catalogue.editServiceBaseInfo, ({ engineer, body }) => {
    saveProfileField(engineer, body);
    return new WithMessage("保存成功", {});
  }),
  answer(catalogue.editServiceSubCategoryListApi, ({ engineer, body }) => saveSkills(engineer, body.value)),
  answerWithoutSignIn(catalogue.getOrderCategoryConfigApi, () => ORDER_CATEGORY_CONFIG),
];
