import { $store } from "@/store";

/** Whether the servers still want the engineer's half-length portrait, as far as they have told. */
export const isPortraitWanted = () =>
  Boolean($store.state.halfLengthPortrait.needUploadHalfLengthPortrait) &&
  !$store.state.someControlConfigByGo.showHomeHintForWxChat;
