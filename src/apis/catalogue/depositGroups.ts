import { post, postWithoutArgs } from "../endpoint";
import type { ServerRecord } from "../types";

export const groupListApi = postWithoutArgs("/tvd/appgroupdeposit/groupList");
export const groupDetailApi = postWithoutArgs("/tvd/appgroupdeposit/groupDetail");
export const groupCreateApi = postWithoutArgs("/tvd/appgroupdeposit/groupCreate");
export const groupJoinApi = post<ServerRecord>("/tvd/appgroupdeposit/groupJoin");
export const searchGroupInfoApi = post<ServerRecord>("/tvd/appgroupdeposit/searchGroupInfo");
export const groupSuccessReportsApi = postWithoutArgs("/tvd/appgroupdeposit/groupSuccessReports");
