import { createApp } from "vue";
import { PASSWORD, seedEngineers } from "#platform/world/engineers";
import { $apis } from "@/apis";
import App from "@/App.vue";
import { startPages } from "@/kit";
import { installServices } from "@/services";
import { openAskedDialogs } from "@/pages/askedDialogs";
import { $store } from "@/store";
import Gallery from "./Gallery.vue";

const app = createApp(App);
installServices(app);

// Sign in, because uploads need a session.
void $apis
  .login({ mobile: seedEngineers()[0]?.mobile ?? "", password: PASSWORD, loginType: "password" })
  .then(({ data }) => $store.commit("SET_TOKEN", data.loginInfo?.token ?? ""));

openAskedDialogs();

// Show the components in a page of the app, because some of them use its hooks and navigation.
startPages(
  {
    pages: [{ path: "gallery", title: "组件" }],
    tabs: [],
    loader: () => async () => ({ default: Gallery }),
  },
  import.meta.env.BASE_URL,
);
app.mount("#app");
