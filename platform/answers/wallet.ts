import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { walletOf } from "../world/wallet";

export default [answer(catalogue.myAccount, ({ world, engineer }) => walletOf(world, engineer))];
