import { $store } from "@/store";

/** Whether the engineer must upload a half-length portrait. False until the servers have said so. */
export const isPortraitWanted = () =>
  Boolean($store.state.halfLengthPortrait.needUploadHalfLengthPortrait) &&
  !$store.state.someControlConfigByGo.showHomeHintForWxChat;
