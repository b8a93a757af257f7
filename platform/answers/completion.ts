// The completion form (write-off): saving, submitting, and places to measure.
import * as catalogue from "@/apis/catalogue";
import { answer, WithMessage } from "../answer";
import {
  addPlaces,
  submitCompletion,
  recordFees,
  removePlace,
  saveForm,
  writeOffInfo,
} from "../world/ownOrders/completion";

/**
 * Measuring places arrive as one comma-separated string: "door,window" becomes two places, while
 * an empty string still yields one empty entry. Both fee calls go to recordFees, told apart by the
 * tag "pdd" or "dy", and pass on only the order number from the body.
 */
export default [
  answer(catalogue.getWriteOffInfo, ({ world, engineer, body, fileAddress }) =>
    writeOffInfo(world, engineer, body.orderNo, fileAddress),
  ),
  answer(catalogue.saveTempWriteOffInfo, ({ world, engineer, body }) =>
    saveForm(world, engineer, body.orderNo, body.servicePics),
  ),
  answer(catalogue.writeOff, ({ world, engineer, body }) => {
    // Must come before the success message, so that an error thrown here keeps the message from
    // being built.
    submitCompletion(world, engineer, body);
    return new WithMessage("提交成功", {});
  }),

  answer(catalogue.saveMeasurePlaces, ({ world, engineer, body }) =>
    addPlaces(world, engineer, body.orderNo, body.places.split(",")),
  ),
  answer(catalogue.deleteMeasurePlace, ({ world, engineer, body }) =>
    removePlace(world, engineer, body.orderNo, body.code),
  ),

  answer(catalogue.submitAdditionalFeesApi, ({ world, engineer, body }) =>
    recordFees(world, engineer, body.orderNo, "pdd"),
  ),
  answer(catalogue.submitDyAdditionalFeesApi, ({ world, engineer, body }) =>
    recordFees(world, engineer, body.orderNo, "dy"),
  ),
];
