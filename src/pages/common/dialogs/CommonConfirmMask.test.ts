import { mount } from "@vue/test-utils";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { ConfirmMask } from "@/apis/catalogue/checks";
import CommonConfirmMask from "./CommonConfirmMask.vue";

const queryFrontConfigMaskApi = vi.hoisted(() => vi.fn());
const POST = vi.hoisted(() => vi.fn(async () => ({})));
vi.mock("@/apis", () => ({ $apis: { queryFrontConfigMaskApi } }));
vi.mock("@/apis/http", () => ({ http: { POST } }));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const item = (title: string, more: Partial<ConfirmMask> = {}): ConfirmMask => ({
  title,
  content: "",
  ...more,
});

function openQueue(data: unknown) {
  queryFrontConfigMaskApi.mockResolvedValue({ data });
  const queue = mount(CommonConfirmMask, { props: { type: "home", orderNo: "1" } });
  const shown = () => !queue.get("[role=dialog]").classes("layer--hidden") && queue.find("h2").text();
  const buttons = () => queue.findAll("button").map((button) => button.text());
  async function tap(name: string) {
    await queue
      .findAll("button")
      .find((button) => button.text() === name)
      ?.trigger("click");
    await vi.advanceTimersByTimeAsync(300);
  }
  return { queue, shown, buttons, tap };
}

test("shows confirmations one after the other and loses none when the page is shown again", async () => {
  const { queue, shown, buttons, tap } = openQueue([
    item("一", { sureName: "同意", cancelName: "不同意", sureApi: "/sure", sureParams: { id: 1 } }),
    item("二", { sureName: "知道", sureApi: "/known" }),
    item("三", { cancelName: "关闭", cancelApi: "/closed" }),
    item("四"),
  ]);
  expect(await queue.vm.getQueryFrontConfigMask()).toBe(4);
  queue.vm.openCommonConfirmBox();
  await vi.advanceTimersByTimeAsync(300);
  expect([shown(), ...buttons()]).toEqual(["一", "不同意", "同意"]);
  await tap("同意");
  expect([shown(), ...buttons()]).toEqual(["二", "知道"]);
  await tap("知道");
  expect([shown(), ...buttons()]).toEqual(["三", "关闭"]);
  await tap("关闭");
  expect([shown(), ...buttons()]).toEqual(["四", "我知道了"]);
  await tap("我知道了");
  expect(shown()).toBe(false);
  expect(POST.mock.calls).toEqual([
    ["/sure", { id: 1 }],
    ["/known", undefined],
    ["/closed", undefined],
  ]);
});

test("counts no confirmations if the servers send an empty record instead of a list", async () => {
  expect(await openQueue({}).queue.vm.getQueryFrontConfigMask()).toBe(0);
});
