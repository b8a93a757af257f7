export * from "./app";
export { isStorageFull, keptRecords } from "./database";
export { useDialogFocus } from "./dialogFocus";
export * from "./events";
export {
  CODE_LOST,
  Failure,
  isCancelled,
  isNotAvailable,
  isProgramError,
  isRefused,
  messageOf,
  reportProgramError,
} from "./failure";
export { fileStore } from "./fileStore";
export { forgetAll } from "./forgetAll";
export * from "./http";
export { keepFocusedFieldInView } from "./keyboard";
export * from "./messages";
export { default as MessageLayer } from "./messages/MessageLayer.vue";
export * from "./pages";
export * from "./phone";
export { default as PreviewLayer } from "./phone/PreviewLayer.vue";
export * from "./share";
export * from "./size";
export * from "./storage";
export * from "./timing";
export { waitForCode } from "./waitForCode";
export * from "./webView";
