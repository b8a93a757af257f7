import { mount } from "@vue/test-utils";
import { expect, test, vi } from "vitest";
import { nextTick } from "vue";
import type { EngineerLimits } from "@/apis/records/user";
import { $mAssetsPath } from "@/config/assets.config";
import { $store } from "@/store";
import ReassignPunishDialog from "./ReassignPunishDialog.vue";

vi.mock("@/apis", () => ({ $apis: {} }));

const limit = (days: number) => ({ days, time: days * 86400 });
const all: EngineerLimits = { accept: limit(3), grab: limit(1), topCityAccept: limit(7) };

test.each<[string, EngineerLimits, string]>([
  ["grab", all, "1 天"],
  ["grab", { ...all, grab: limit(0) }, "3 天"],
  ["offer", all, "3 天"],
  ["home", { ...all, accept: limit(0) }, "7 天"],
  ["exclusive", all, "3 天"],
])("opened from '%s' with the limits %o, the dialog shows %s", async (page, limits, days) => {
  $store.commit("SET_QUERYENGINEERLIMITEDINFO", limits);
  const dialog = mount(ReassignPunishDialog, { global: { mocks: { $mAssetsPath } } });
  dialog.vm.controlDialog(page);
  await nextTick();
  expect(dialog.get("strong").text()).toBe(days);
  dialog.unmount();
});

test("keeps its cards and their buttons when the limits end while it is open", async () => {
  $store.commit("SET_QUERYENGINEERLIMITEDINFO", {
    ...all,
    tmallBlackEndDate: "2027-06-30",
    isInTmallNotSelfBlackList: 1,
  });
  const dialog = mount(ReassignPunishDialog, { global: { mocks: { $mAssetsPath } } });
  dialog.vm.controlDialog("offer");
  $store.commit("SET_QUERYENGINEERLIMITEDINFO", {});
  await nextTick();
  expect(dialog.findAll("button")).toHaveLength(3);
  await dialog.get("button").trigger("click");
  expect(dialog.emitted("close")).toHaveLength(1);
});

test("does not darken the app without a limit to explain", async () => {
  $store.commit("SET_QUERYENGINEERLIMITEDINFO", {});
  const dialog = mount(ReassignPunishDialog, { global: { mocks: { $mAssetsPath } } });
  dialog.vm.controlDialog("home");
  await nextTick();
  expect(dialog.get("[role=dialog]").classes()).toContain("layer--hidden");
  expect(dialog.emitted("close")).toHaveLength(1);
});
