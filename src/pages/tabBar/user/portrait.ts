import { $store } from "@/store";

/** Whether the servers need the engineer's half-length portrait, as far as they have said. */
export const isPortraitWanted = () =>
  Boolean($store.state.halfLengthPortrait.needUploadHalfLengthPortrait) &&
  !$store.state.someControlConfigByGo.showHomeHintForWxChat;
