import { effectScope, nextTick } from "vue";
import { beforeEach, expect, test, vi } from "vitest";
import type { AppRole } from "@/apis/records/user";

/** The account on the servers, and the open pages. */
const world = vi.hoisted(() => ({
  role: "service",
  roles: ["service", "dispatcher", "engineer"],
  fault: "" as "" | "answer lost" | "offline" | "busy" | "no switch" | "no switch once",
  switches: [] as string[],
  pages: [] as Page[],
}));
interface Page {
  place: number;
  route: string;
  unload?(): void;
}

vi.mock("@/kit", async (original) => ({
  ...(await original<object>()),
  getCurrentPages: () => world.pages,
  usePage: () => world.pages.at(-1),
  onUnload: (hook: () => void) => Object.assign(world.pages.at(-1) ?? {}, { unload: hook }),
  useIsCurrentPage() {
    const page = world.pages.at(-1);
    return () => page === world.pages.at(-1);
  },
}));

const fail = (fault: string) => {
  if (world.fault === fault) throw { errMsg: "request:fail", isNetworkFailure: true };
};
async function changeAppRole({ role }: { role: string }) {
  fail("offline");
  fail("no switch");
  if (world.fault === "no switch once") {
    world.fault = "";
    throw new Error("HTTP 502");
  }
  if (world.fault === "busy") throw { success: false, msg: "系统繁忙" };
  if (!world.roles.includes(role)) throw { success: false, msg: "您没有该角色的权限" };
  world.role = role;
  world.switches.push(role);
  fail("answer lost");
}
vi.mock("@/apis", () => ({
  $apis: {
    changeAppRole: (body: { role: string }) => changeAppRole(body),
    restoreAppRole: (body: { role: string }) => changeAppRole(body),
    async getAppCommonConfigV2Api() {
      fail("offline");
      const roleList = world.roles.map((roleType) => ({ roleType, roleName: roleType }));
      return { data: { userInfo: { id: 1, appRole: world.role, roleList } } };
    },
    saveJavaSessionApi: async () => {},
  },
}));

let pageRole: typeof import("./pageRole");
let $store: typeof import("@/store").$store;
let lastPlace = 0;

/** Starts the app, which forgets everything but the phone's storage. */
async function startApp() {
  vi.resetModules();
  ({ $store } = await import("@/store"));
  const { setActions } = await import("@/store");
  setActions((await import("@/store/actions")).actions);
  $store.commit("SET_TOKEN", "T");
  await $store.dispatch("getAppCommonConfig").catch(() => {});
  pageRole = await import("./pageRole");
  world.pages = [];
}

const HOME = "pages/tabBar/home/home";

function open(route = "pages/order/orderReservation") {
  world.pages.push({ place: ++lastPlace, route });
}
function openFor(role?: AppRole) {
  open();
  return pageRole.usePageRole(role);
}
function close() {
  world.pages.at(-1)?.unload?.();
  world.pages.pop();
}

/** Returns the role in which the servers answer the next request of the page on the screen. */
async function roleOfNextRequest() {
  await pageRole.roleSettled();
  return world.role;
}

beforeEach(async () => {
  localStorage.clear();
  Object.assign(world, { role: "service", fault: "" });
  await startApp();
  world.switches = [];
  open(HOME);
});

test("returns the role of the page below each time that a page closes, and sends nothing for pages without a role", async () => {
  openFor("dispatcher");
  expect(await roleOfNextRequest()).toBe("dispatcher");
  openFor("engineer");
  expect(await roleOfNextRequest()).toBe("engineer");
  open();
  expect(await roleOfNextRequest()).toBe("engineer");
  close();
  close();
  expect(await roleOfNextRequest()).toBe("dispatcher");
  close();
  expect(await roleOfNextRequest()).toBe("service");
  open();
  expect(await roleOfNextRequest()).toBe("service");
  expect(world.switches).toEqual(["dispatcher", "engineer", "dispatcher", "service"]);
});

test("returns the former role after a restart, but first lets the page that opened again finish in the borrowed one", async () => {
  openFor("dispatcher");
  await pageRole.roleSettled();
  await startApp();
  open();
  expect(await roleOfNextRequest()).toBe("dispatcher");
  close();
  open(HOME);
  expect(await roleOfNextRequest()).toBe("service");

  openFor("dispatcher");
  await pageRole.roleSettled();
  await startApp();
  open(HOME);
  expect(await roleOfNextRequest()).toBe("service");
});

test("sends no request in a wrong role while the role cannot be switched, and goes on after a lost answer", async () => {
  openFor("dispatcher");
  world.fault = "answer lost";
  await expect(roleOfNextRequest()).rejects.toMatchObject({ isNetworkFailure: true });
  expect(await roleOfNextRequest()).toBe("dispatcher");
  world.fault = "offline";
  close();
  await expect(roleOfNextRequest()).rejects.toMatchObject({ isNetworkFailure: true });
  world.fault = "";
  expect(await roleOfNextRequest()).toBe("service");
});

test("asks again for a role that the servers have refused for a moment, and works without the former one until then", async () => {
  openFor("dispatcher");
  world.fault = "busy";
  // The page's own request counts as failed, not as refused: a refusal would remove the order from the screen.
  const failure = await roleOfNextRequest().catch((reason: unknown) => reason);
  expect(failure).toEqual({ msg: "系统繁忙" });
  world.fault = "";
  expect(await roleOfNextRequest()).toBe("dispatcher");

  for (const fault of ["busy", "no switch"] as const) {
    openFor("dispatcher");
    await pageRole.roleSettled();
    world.fault = fault;
    close();
    close();
    expect(await roleOfNextRequest()).toBe("dispatcher");
    world.fault = "";
    vi.setSystemTime(Date.now() + 11_000);
    expect(await roleOfNextRequest()).toBe("service");
    open();
  }
  vi.useRealTimers();

  openFor("dispatcher");
  await pageRole.roleSettled();
  world.fault = "no switch once";
  close();
  expect(await roleOfNextRequest()).toBe("service");
});

test("keeps a role that was chosen by hand, on this phone or another one", async () => {
  openFor("dispatcher");
  await pageRole.roleSettled();
  open();
  world.role = "engineer";
  pageRole.noteChosenRole("engineer");
  expect(await roleOfNextRequest()).toBe("engineer");
  close();
  expect(await roleOfNextRequest()).toBe("dispatcher");
  close();
  expect(await roleOfNextRequest()).toBe("engineer");

  const takeRole = openFor("dispatcher");
  await pageRole.roleSettled();
  world.role = "service";
  await takeRole();
  expect(world.role).toBe("dispatcher");
  close();
  expect(await roleOfNextRequest()).toBe("service");
});

test("works in the present role, and says why, if the engineer no longer has the one that a page needs", async () => {
  const takeRole = openFor("groupLeader");
  expect(await roleOfNextRequest()).toBe("service");
  await expect(takeRole()).rejects.toMatchObject({ msg: "您没有该角色的权限" });
  expect(await roleOfNextRequest()).toBe("service");
});

test("stops what a page has begun if a notification opens a page in another role meanwhile", async () => {
  const takeRole = openFor("dispatcher");
  const taken = takeRole();
  openFor("engineer");
  await expect(taken).rejects.toMatchObject({ msg: "身份已切换，请返回后重试" });
  close();
  await takeRole();
  expect(world.role).toBe("dispatcher");
});

test("reloads a page if the engineer has another role now, but not because of a role that a page above needs", async () => {
  const reload = vi.fn();
  const scope = effectScope();
  scope.run(() => pageRole.onRoleChange(reload));
  openFor("dispatcher");
  await pageRole.roleSettled();
  close();
  // What the page stores now belongs to its own role.
  expect($store.state.appCommonConfig.userInfo?.appRole).toBe("service");
  await pageRole.roleSettled();
  await nextTick();
  expect(reload).not.toHaveBeenCalled();

  world.role = "engineer";
  await $store.dispatch("getAppCommonConfig");
  await nextTick();
  expect(reload).toHaveBeenCalledOnce();
  scope.stop();
});
