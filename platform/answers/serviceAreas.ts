import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { saveServiceAreas, serviceAreasOf } from "../world/serviceAreas";

export default [
  answer(catalogue.getServiceCityInfoApi, ({ engineer }) => serviceAreasOf(engineer)),
  answer(catalogue.editServiceAreaApi, ({ world, engineer, body }) =>
    saveServiceAreas(world, engineer, body),
  ),
];
