import { flushPromises, mount } from "@vue/test-utils";
import { expect, test, vi } from "vitest";
import { $mAssetsPath } from "@/config/assets.config";
import { events, navigation, startPages } from "@/kit";
import { pageKey } from "@/kit/pages/hooks";
import { topEntry } from "@/kit/pages/stack";
import { $store } from "@/store";
import AlipayFaceCheckDialog from "./AlipayFaceCheckDialog.vue";

const face = vi.hoisted(() => ({ isSelf: true }));
vi.mock("@/apis", () => ({
  $apis: {
    queryEbppUrlInfoApi: async () => ({ data: { url: "alipays://check", code: "", outRegisterNo: "F1" } }),
    queryEbppRegisterResultApi: async () => ({ data: { isSelf: face.isSelf } }),
    pointSetForAppnewApi: async () => ({}),
  },
}));
vi.mock("@/config/openOtherApp", () => ({ openApp: async () => {} }));

const GIVE_UP = "暂不认证";
const DONE = "我已完成认证";

test.each<
  [string, { mustPassVerify: boolean; isSelf: boolean; tap: string }, { told: string[]; stays: boolean }]
>([
  [
    "accepts the engineer's own face",
    { mustPassVerify: true, isSelf: true, tap: DONE },
    { told: ["success"], stays: false },
  ],
  [
    "rejects another person's face if the check is forced",
    { mustPassVerify: true, isSelf: false, tap: DONE },
    { told: [], stays: true },
  ],
  [
    "accepts another person's face if the check is optional",
    { mustPassVerify: false, isSelf: false, tap: DONE },
    { told: ["success"], stays: false },
  ],
  [
    "cannot be given up if the check is forced",
    { mustPassVerify: true, isSelf: true, tap: GIVE_UP },
    { told: [], stays: true },
  ],
  [
    "can be given up if the check is optional",
    { mustPassVerify: false, isSelf: true, tap: GIVE_UP },
    { told: ["cancelFace"], stays: false },
  ],
])("%s", async (_, { mustPassVerify, isSelf, tap }, { told, stays }) => {
  face.isSelf = isSelf;
  const pages = [{ path: "door", title: "" }];
  startPages({ pages, tabs: [], loader: () => async () => ({ default: {} }) }, "/");
  const dialog = mount(AlipayFaceCheckDialog, {
    props: { mustPassVerify },
    global: { mocks: { $mAssetsPath, $store }, provide: { [pageKey as symbol]: topEntry() } },
  });
  await dialog.vm.openDialog("signIn");
  for (const name of ["同意并开始认证", tap]) {
    await dialog
      .findAll("button")
      .find((button) => button.text() === name)
      ?.trigger("click");
    await flushPromises();
  }
  expect(Object.keys(dialog.emitted()).filter((name) => name !== "click")).toEqual(told);
  expect(dialog.get("[role=dialog]").classes("layer--hidden")).toBe(!stays);

  events.emit("alipayUserFaceVerify", { errorCode: "E1", msg: "未检测到人脸" });
  expect(dialog.emitted("alipayFaceError")).toEqual(stays ? [["E1"]] : undefined);
  // The next failure is that of another order's check, on a page above.
  navigation.navigateTo({ url: "/door" });
  events.emit("alipayUserFaceVerify", { errorCode: "E2" });
  expect(dialog.emitted("alipayFaceError")).toEqual(stays ? [["E1"]] : undefined);
  dialog.unmount();
});
