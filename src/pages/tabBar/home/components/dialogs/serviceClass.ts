import { $store } from "@/store";

/** Whether the engineer must still pass the order-taking exam. Without the field, they need not. */
export const needsBaseExam = () => $store.state.appCommonConfig.userInfo?.passBaseExam === 0;

export const findServiceClass = () =>
  needsBaseExam() ? { newEngineer: Boolean($store.state.appCommonConfig.userInfo?.newEngineer) } : undefined;
