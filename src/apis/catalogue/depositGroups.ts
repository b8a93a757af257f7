import { post, postBare } from "../endpoint";
import type { ServerRecord } from "../types";

export const groupListApi = postBare("/tvd/appgroupdeposit/groupList");
export const groupDetailApi = postBare("/tvd/appgroupdeposit/groupDetail");
export const groupCreateApi = postBare("/tvd/appgroupdeposit/groupCreate");
export const groupJoinApi = post<ServerRecord>("/tvd/appgroupdeposit/groupJoin");
export const searchGroupInfoApi = post<ServerRecord>("/tvd/appgroupdeposit/searchGroupInfo");
export const groupSuccessReportsApi = postBare("/tvd/appgroupdeposit/groupSuccessReports");
