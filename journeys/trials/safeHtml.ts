import { createApp, h, ref } from "vue";
import { $mRouter } from "@/common/router";
import { PreviewLayer } from "@/kit";
import SafeHtml from "@/pages/common/SafeHtml.vue";
import "@/styles/global.css";

const html = ref("");
const isForeign = ref(false);
const opened: unknown[] = [];
$mRouter.beforeEach((_, { query }) => void opened.push(query?.src));

function show(text: string, wasForeign = false) {
  html.value = text;
  isForeign.value = wasForeign;
}

Object.assign(window, { opened, show });
createApp(() => [
  h("div", { class: "kit-page" }, h(SafeHtml, { html: html.value, isForeign: isForeign.value })),
  h(PreviewLayer),
]).mount("#app");
