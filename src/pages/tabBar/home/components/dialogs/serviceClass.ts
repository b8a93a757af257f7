import { $store } from "@/store";

/** A record that does not tell is no reason to bar him. */
export const needsBaseExam = () => $store.state.appCommonConfig.userInfo?.passBaseExam === 0;

export const findServiceClass = () =>
  needsBaseExam() ? { newEngineer: Boolean($store.state.appCommonConfig.userInfo?.newEngineer) } : undefined;
