import { createApp } from "vue";
import App from "@/App.vue";
import { startPages } from "@/kit";
import { installServices } from "@/services";
import Gallery from "./Gallery.vue";

const app = createApp(App);
installServices(app);

// The components stand in a real page, so its hooks and navigation are there as in the app.
startPages(
  {
    pages: [{ path: "gallery", title: "组件" }],
    tabs: [],
    loader: () => async () => ({ default: Gallery }),
    unwritten: Gallery,
  },
  import.meta.env.BASE_URL,
);
app.mount("#app");
