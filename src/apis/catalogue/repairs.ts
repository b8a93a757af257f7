import { post } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

/**
 * Returns the choices for one level of the fault, from the assembly down to the question. Send the id that was chosen
 * on the level above.
 */
export const queryHttRepairItemsApi = post<
  {
    orderNo: string;
    srcErrorAssemblyId?: NumberLike;
    errorModuleId?: NumberLike;
    errorGroupId?: NumberLike;
    questionOneId?: NumberLike;
  },
  { list: ServerList<ServerRecord> }
>("/tvd/apporder/queryHttRepairItems");
export const queryHttRepairProgramsApi = post<
  { orderNo: string },
  { list: ServerList<{ srv_projectid: NumberLike; name: string }> }
>("/tvd/apporder/queryHttRepairPrograms", { loading: true, loadingTitle: "数据获取中" });

export interface FaultType {
  name: string;
  data?: ServerList<FaultType>;
  /** The ways to repair this fault. */
  fwcs?: ServerList<{ name: string }>;
}

export const queryYunmiFaultTypeConfigApi = post<{ orderNo: string }, ServerList<FaultType>>(
  "/tvd/apporder/queryYunmiFaultTypeConfig",
);
export const queryYunmiPartsConfigApi = post<
  { orderNo: string },
  ServerList<{ parts_name: string; yunmi_code: string; price_sale: NumberLike }>
>("/tvd/apporder/queryYunmiPartsConfig");
export const submitRepairVideoApi = post<{ orderNo: string; repairVideo: string }>(
  "/tvd/apporder/submitRepairVideo",
);

export interface RepairInfo {
  /** The feedback on this repair that the engineer has sent last, to fill in the form again. */
  repairInfo?: Partial<RepairFeedbackBody> | null;
  isInstallReasons?: Record<string, { name: string; subReasons?: ServerList<{ name: string }> }>;
  category?: NumberLike;
  subOrderType?: NumberLike;
  isHttOrder?: Flag;
  httErrAssemblyId?: NumberLike;
  httCheckRepairResultList?: Record<string, string>;
  isYunmiOrder?: Flag;
  yunmiFinishResultArr?: ServerList<string>;
}

export const getRepairInfoApi = post<{ orderNo: string }, RepairInfo>("/tvd/apporder/getRepairInfo", {
  loading: true,
  loadingTitle: "获取中",
});

export interface RepairFeedbackBody {
  orderNo: string;
  textFeedback: string;
  subOrderType?: NumberLike;
  reason?: string;
  subReason?: string;
  repairVideo?: string;
  /** This and the following fields are only for some brands. */
  httRepairExtraInfo?: string;
  httRepairProgram?: string;
  httCheckRepairResult?: string;
  yunmiRepairExtraInfo?: string;
}

export const repairFeedbackApi = post<RepairFeedbackBody>("/tvd/apporder/repairFeedback", {
  loading: true,
  loadingTitle: "提交反馈中",
});
