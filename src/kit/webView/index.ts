export { isFramedByOthers, webViewHost } from "./host";
export { askForWebPage } from "./questions";
export type { PageRecord, WebViewMessage } from "./messages";
export { default as WebView } from "./WebView.vue";
