import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { addressesOf } from "../world/addresses";

export default [answer(catalogue.addressListApi, ({ engineer }) => addressesOf(engineer))];
