import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { saveProfileField, serviceProfile } from "../world/profile";

export default [
  answer(catalogue.getServiceBaseInfo, ({ engineer }) => serviceProfile(engineer)),
  answer(catalogue.editServiceBaseInfo, ({ engineer, body }) => {
    saveProfileField(engineer, body.keyword, String(body.value));
  }),
];
