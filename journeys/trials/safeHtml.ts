import { createApp, h, ref } from "vue";
import { $mRouter } from "@/common/router";
import { PreviewLayer } from "@/kit";
import SafeHtml from "@/pages/common/SafeHtml.vue";
import "@/styles/global.css";

const html = ref("");
const opened: unknown[] = [];
$mRouter.beforeEach((_, { query }) => void opened.push(query?.src));

Object.assign(window, { opened, show: (text: string) => (html.value = text) });
createApp(() => [h("div", { class: "kit-page" }, h(SafeHtml, { html: html.value })), h(PreviewLayer)]).mount(
  "#app",
);
