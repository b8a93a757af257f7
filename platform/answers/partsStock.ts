import * as catalogue from "@/apis/catalogue";
import { Told, answer } from "../answer";
import { ownOrder } from "../world/ownOrders/moves";
import { partsUsedBy, readUse, stockByKind, takeParts } from "../world/parts";

export default [
  answer(catalogue.writeOffPartsConfigApi, ({ engineer }) => stockByKind(engineer)),
  answer(catalogue.partUseRecordsApi, ({ world, engineer }) => partsUsedBy(world, engineer)),
  answer(catalogue.applyPartFeeApi, ({ world, engineer, body }) => {
    const order = ownOrder(world, engineer, body.orderNo);
    takeParts(engineer, order, readUse(world, engineer, order, body.useParts));
    return new Told("配件费申请已提交，请等待审核", {});
  }),
];
