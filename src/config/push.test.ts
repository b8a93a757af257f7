import { beforeEach, expect, it, vi } from "vitest";

const mocks = vi.hoisted(() => ({ open: vi.fn(), topPage: "" }));

vi.mock("@/kit", async (original) => ({
  ...(await original<object>()),
  getCurrentPages: () => [{ route: mocks.topPage, options: {} }],
}));
vi.mock("@/common/utils/navigation", async (original) => ({
  ...(await original<object>()),
  goOtherPage: mocks.open,
}));

import { openOutsideTarget } from "@/common/utils";
import { phone, type PushAnswer } from "@/kit";
import { $store } from "@/store";
import { $push } from "./push";

type Payload = Record<string, unknown>;
let tapOwn: ((answer: PushAnswer) => void)[] = [];
let tapVendor: ((payload: Payload) => void)[] = [];

const tapped = (extraStr: string) => ({ event: "onNotificationOpened", data: { extraStr } });

beforeEach(async () => {
  vi.spyOn(console, "debug").mockImplementation(() => {});
  tapOwn = [];
  tapVendor = [];
  phone.push.register = async (listener) => void tapOwn.push(listener);
  phone.push.registerVendor = async (listener) => void tapVendor.push(listener);
  // The app opens the home tab twice, on a phone that keeps both listeners.
  for (let home = 0; home < 2; home += 1) {
    await $push.registerPush();
    await $push.registerThirdPush();
  }
  mocks.open.mockReset();
  $store.commit("SET_REDIRECTOBJ", null);
});

const opened = () => mocks.open.mock.calls.map(([{ path, query }]) => ({ path, query }));
const mh5 = encodeURIComponent(`${location.origin}/tvd/mh5/?page=goods&id=7&title=商品`);

it.each<[string, Payload, object[]]>([
  [
    "a page with its parameters",
    { pageName: "orderDetail", params: '{"orderNo":"A&1"}', query: { orderNo: "old" } },
    [{ path: "orderDetail", query: { orderNo: "A&1" } }],
  ],
  ["a page without parameters", { pageName: "setting", params: "" }, [{ path: "setting", query: {} }]],
  [
    "a page of the web front end",
    { projectType: "mh5", pageName: "goods", params: '{"id":7,"title":"商品"}' },
    [{ path: "webView", query: { src: mh5, title: "商品", content: '{"title":"商品"}' } }],
  ],
  ["parameters that are no JSON", { pageName: "setting", params: "{id:" }, []],
  ["parameters that are a list", { pageName: "setting", params: "[1]" }, []],
  ["no target", { title: "您有新的订单" }, []],
])(
  "opens the target of a tapped notice in a running app and after a cold start: %s",
  (_, payload, expected) => {
    mocks.topPage = "pages/order/task";
    tapOwn.forEach((tap) => tap(tapped(JSON.stringify(payload))));
    expect(opened()).toEqual(expected);

    mocks.open.mockReset();
    tapVendor.forEach((tap) => tap(payload));
    expect(opened()).toEqual(expected);

    mocks.open.mockReset();
    mocks.topPage = "pages/tabBar/home/home";
    tapVendor.forEach((tap) => tap(payload));
    expect(mocks.open).not.toHaveBeenCalled();
    if ($store.state.redirectObj) openOutsideTarget($store.state.redirectObj);
    expect(opened()).toEqual(expected);
  },
);

it.each(["", "no JSON", "[]", "null"])("opens nothing for the notice text %j", (extraStr) => {
  tapOwn.forEach((tap) => tap(tapped(extraStr)));
  expect(mocks.open).not.toHaveBeenCalled();
});
