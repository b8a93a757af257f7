import { createApp, defineComponent, h, ref } from "vue";
import App from "@/App.vue";
import { navigation, startPages } from "@/kit";
import CanvasDraw from "@/pages/common/media/CanvasDraw.vue";
import CImage from "@/pages/common/media/CImage.vue";
import { installServices } from "@/services";

/** A picture field. The page around it stores the list of pictures, as in every form. */
const photos = defineComponent(() => {
  const pictures = ref<string[]>([]);
  Object.assign(window, { pictures });
  const take = (addresses: string[]) => (pictures.value = [...pictures.value, ...addresses]);
  const remove = (address: string) => (pictures.value = pictures.value.filter((one) => one !== address));
  return () =>
    h(CImage, {
      initImageBox: pictures.value,
      limitImageCount: 5,
      onOnChooseImage: take,
      onOnRemoveImage: remove,
    });
});

const signatures = defineComponent(() => {
  const pads = ref<InstanceType<typeof CanvasDraw>[]>([]);
  const exported = ref<string[]>([]);
  Object.assign(window, { pads, exported });
  const pad = () =>
    h(CanvasDraw, { ref: pads, ref_for: true, onGetImageResult: (path) => exported.value.push(path) });
  return () => [pad(), pad()];
});

const pages: Record<string, object> = { "pages/photos": photos, "pages/signatures": signatures };
const start = () =>
  Object.keys(pages).map((path) =>
    h("button", { onClick: () => navigation.navigateTo({ url: `/${path}` }) }, path),
  );

const app = createApp(App);
installServices(app);
startPages(
  {
    pages: ["pages/start", ...Object.keys(pages)].map((path) => ({ path, title: path })),
    tabs: [],
    loader: (path) => async () => ({ default: pages[path] ?? start }),
  },
  "/",
);
app.mount("#app");
