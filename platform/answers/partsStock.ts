import * as catalogue from "@/apis/catalogue";
import { WithMessage, answer } from "../answer";
import { ownOrder } from "../world/ownOrders/moves";
import { ownParts, partsUsedBy, readUse, stockByKind, takeParts } from "../world/parts";
import { stockOf } from "../world/partsShop";

export default [
  answer(catalogue.writeOffPartsConfigApi, ({ engineer }) => stockByKind(engineer)),
  answer(catalogue.engineerPartsApi, ({ world, origin, engineer }) =>
    stockOf(world, origin, engineer).filter(({ count }) => count > 0),
  ),
  answer(catalogue.extraPartsInfoApi, ({ engineer }) => ownParts(engineer)),
  answer(catalogue.partUseRecordsApi, ({ world, engineer, fileAddress }) =>
    partsUsedBy(world, engineer, fileAddress),
  ),
  answer(catalogue.applyPartFeeApi, ({ world, engineer, body }) => {
    const order = ownOrder(world, engineer, body.orderNo);
    takeParts(engineer, order, readUse(world, engineer, order, body.useParts));
    return new WithMessage("配件费申请已提交，请等待审核", {});
  }),
];
