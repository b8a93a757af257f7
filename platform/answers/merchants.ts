// Connections to merchants, and the sign-in to the desktop front end.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { letDesktopIn } from "../world/desktop";
import { bindMerchant, merchantsOf, providerCodeOf } from "../world/merchants";

export default [
  answer(catalogue.getBindChannelList, ({ engineer }) => ({
    list: merchantsOf(engineer).names.map((name) => ({ name })),
  })),
  answer(catalogue.getServiceCode, ({ engineer }) => ({
    mobile: engineer.mobile,
    code: providerCodeOf(engineer),
  })),
  answer(catalogue.bindChannel, ({ engineer, body }) =>
    bindMerchant(engineer, body.bindCode, body.channelName),
  ),
  answer(catalogue.newVendorLogin, ({ world, engineer, body }) => letDesktopIn(world, engineer, body.uuid)),
];
