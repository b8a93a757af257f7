import { createApp, defineComponent, h, onMounted, ref } from "vue";
import { launchApp } from "@/kit/app";
import * as kit from "@/kit/pages";

/** The hooks that have run on the pages of this small app, oldest first. */
const log: string[] = [];
let failing = true;
const hasOddRecord = ref(false);

const page = (name: string, extra = () => {}, beforeDrawing = () => {}) =>
  defineComponent({
    setup(_, { expose }) {
      const say = (what: string) => log.push(`${name} ${what}`);
      kit.onLoad((query) => say(`load ${JSON.stringify(query)}`));
      onMounted(() => say("mounted"));
      kit.onShow(() => say("show"));
      kit.onReady(() => say("ready"));
      kit.onHide(() => say("hide"));
      kit.onUnload(() => say("unload"));
      kit.onReachBottom(() => say("bottom"));
      extra();
      expose({ name });
      return () => {
        beforeDrawing();
        return h("div", { style: "height: 3000px", "data-page": name }, `page ${name}`);
      };
    },
  });

const guarded = page("guard", () => {
  let asked = 0;
  kit.onBackPress(() => ++asked === 1);
});

const fragile = page("fragile", undefined, () => {
  if (hasOddRecord.value) throw new Error("cannot draw this record");
});

const components: Record<string, () => object> = {
  "pages/start": () => page("start"),
  "pages/home": () => page("home"),
  "pages/me": () => page("me"),
  "pages/a": () => page("a"),
  "pages/b": () => page("b"),
  "pages/guard": () => guarded,
  "pages/fragile": () => fragile,
  "pages/broken": () =>
    page("broken", () => {
      if (failing) throw new Error("does not open at first");
    }),
};
const pages: kit.PageDefinition[] = Object.keys(components).map((path) => ({ path, title: path }));
const tab = (path: string) => ({ path, text: path, icon: "", selectedIcon: "" });

Object.assign(window, {
  kit,
  log,
  repairPage: () => (failing = false),
  setOddRecord: (isOdd: boolean) => (hasOddRecord.value = isOdd),
});
kit.startPages(
  {
    pages,
    tabs: [tab("pages/home"), tab("pages/me")],
    loader: (path) => async () => ({ default: components[path]?.() ?? {} }),
  },
  "/",
);
launchApp();

const app = createApp(kit.PageStack);
app.config.errorHandler = (error) => console.warn(error);
app.mount("#app");
