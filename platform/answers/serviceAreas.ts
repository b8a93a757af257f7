import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { serviceAreasOf } from "../world/announcements";

export default [answer(catalogue.getServiceCityInfoApi, ({ engineer }) => serviceAreasOf(engineer))];
