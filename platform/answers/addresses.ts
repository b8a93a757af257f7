/*
 * Lists, saves and deletes the addresses of the calling engineer and sets the default one, all
 * through the world's address functions.
 */
import * as catalogue from "@/apis/catalogue";
import { answer, WithMessage } from "../answer";
import { addressesOf, makeDefault, removeAddress, saveAddress } from "../world/addresses";

export default [
  answer(catalogue.addressListApi, ({ engineer }) => addressesOf(engineer)),
  answer(catalogue.editAddressApi, ({ engineer, body }) => {
    // Saving comes first, so an exception here prevents the success message.
    saveAddress(engineer, body);
    return new WithMessage("保存成功", {});
  }),
  answer(catalogue.setDefaultAddressApi, ({ engineer, body }) => makeDefault(engineer, body.id)),
  answer(catalogue.deleteAddressApi, ({ engineer, body }) => removeAddress(engineer, body.id)),
];
