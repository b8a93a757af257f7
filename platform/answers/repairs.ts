// Repair reports, with additional questions of two brands.
import * as catalogue from "@/apis/catalogue";
import { answer, WithMessage } from "../answer";
import { HTT_PROGRAMS, YUNMI_FAULTS, YUNMI_PARTS } from "../world/ownOrders/repairBrands";
import { httItems, repairInfo, takeFeedback, takeVideo } from "../world/ownOrders/repairs";

export default [
  answer(catalogue.getRepairInfoApi, ({ world, engineer, body }) =>
    repairInfo(world, engineer, body.orderNo),
  ),
  answer(catalogue.submitRepairVideoApi, ({ world, engineer, body }) =>
    takeVideo(world, engineer, body.orderNo, body.repairVideo),
  ),
  answer(catalogue.repairFeedbackApi, ({ world, engineer, body }) => {
    takeFeedback(world, engineer, body);
    return new WithMessage("反馈成功", {});
  }),

  answer(catalogue.queryHttRepairItemsApi, ({ body }) => ({ list: httItems(body) })),
  answer(catalogue.queryHttRepairProgramsApi, () => ({ list: HTT_PROGRAMS })),
  answer(catalogue.queryYunmiFaultTypeConfigApi, () => YUNMI_FAULTS),
  answer(catalogue.queryYunmiPartsConfigApi, () => YUNMI_PARTS),
];
