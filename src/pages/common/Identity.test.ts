import { flushPromises, mount } from "@vue/test-utils";
import { expect, test, vi } from "vitest";
import { $mAssetsPath } from "@/config/assets.config";
import { $store, setActions } from "@/store";
import { actions } from "@/store/actions";
import Identity from "./Identity.vue";

const server = vi.hoisted(() => ({ role: "service", answer: "accepted" }));

vi.mock("@/kit", async (original) => ({
  ...(await original<object>()),
  useIsCurrentPage: () => () => true,
  useOnceCurrent: () => () => {},
  showAgain: () => {},
}));
vi.mock("@/apis", () => ({
  $apis: {
    changeAppRole: async ({ role }: { role: string }) => {
      if (server.answer === "refused") throw { success: false, msg: "您没有该角色的权限" };
      server.role = role;
      if (server.answer === "sent, but the answer is lost") throw { errMsg: "request:fail timeout" };
    },
    getAppCommonConfigV2Api: async () => ({ data: { userInfo: userInfo() } }),
    saveJavaSessionApi: async () => {},
    pointSetForAppnewApi: async () => {},
  },
}));

setActions(actions);

const userInfo = () => ({
  appRole: server.role,
  roleList: [
    { roleType: "service", roleName: "服务商" },
    { roleType: "engineer", roleName: "工程师" },
  ],
});

test.each([
  ["accepted", "工程师", { marked: "工程师", told: 1 }],
  ["sent, but the answer is lost", "工程师", { marked: "工程师", told: 1 }],
  ["refused", "工程师", { marked: "服务商", told: undefined }],
  ["refused", "服务商", { marked: "服务商", told: 1 }],
])(
  "marks the engineer's actual role when a change is %s (tapped: %s)",
  async (answer, tapped, { marked, told }) => {
    Object.assign(server, { answer, role: "service" });
    $store.commit("SET_APPCOMMONCONFIG", { userInfo: { id: 1, ...userInfo() } });
    const chooser = mount(Identity, { global: { mocks: { $mAssetsPath, customBar: 44 } } });
    const tile = (name: string) => chooser.findAll("button").find((button) => button.text() === name);
    await tile(tapped)?.trigger("click");
    await flushPromises();
    expect(tile(marked)?.attributes("aria-checked")).toBe("true");
    expect(chooser.emitted("updateRole")?.length).toBe(told);
    chooser.unmount();
  },
);
