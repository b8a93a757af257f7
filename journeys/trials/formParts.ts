import { createApp, defineComponent, h, reactive, ref, type Component } from "vue";
import App from "@/App.vue";
import { navigation, startPages } from "@/kit";
import CountInput from "@/pages/common/forms/CountInput.vue";
import MobileInput from "@/pages/common/forms/MobileInput.vue";
import NumberInput from "@/pages/common/forms/NumberInput.vue";
import CanvasDraw from "@/pages/common/media/CanvasDraw.vue";
import CImage from "@/pages/common/media/CImage.vue";
import SignInField from "@/pages/login/components/SignInField.vue";
import OfferPriceField from "@/pages/order/components/OfferPriceField.vue";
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

/** The fields that clean their text while it is typed, and what each of them stores. */
const fields = defineComponent(() => {
  const kinds = { NumberInput, CountInput, MobileInput, SignInField, OfferPriceField };
  const typed = reactive<Record<string, string | number>>({});
  Object.assign(window, { typed });
  return () =>
    Object.entries(kinds).map(([name, field]) =>
      h("div", { id: name }, [
        h(field as Component, {
          label: name,
          modelValue: typed[name] ?? "",
          "onUpdate:modelValue": (text: string | number) => (typed[name] = text),
        }),
      ]),
    );
});

const pages: Record<string, object> = {
  "pages/photos": photos,
  "pages/signatures": signatures,
  "pages/fields": fields,
};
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
