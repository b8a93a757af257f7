import { mount } from "@vue/test-utils";
import { expect, test, vi } from "vitest";
import { h, nextTick, ref, toHandlerKey, type Component } from "vue";
import { closeTopLayer } from "@/kit/layers";
import BriefDialog from "./BriefDialog.vue";
import CBtn from "../CBtn.vue";
import CPopup from "./CPopup.vue";
import HConfirm from "./HConfirm.vue";

/** Taps `target` in a component inside a tappable page and returns all events in order. */
async function tap(component: Component & { emits?: unknown }, props: object, target: string) {
  const told: string[] = [];
  const listeners = (component.emits as string[]).map((name) => [
    toHandlerKey(name),
    (...payload: unknown[]) => told.push([name, ...payload].join(" ")),
  ]);
  const page = mount(
    () =>
      h(
        "main",
        { onClick: () => told.push("page") },
        h(component, { ...props, ...Object.fromEntries(listeners) }),
      ),
    { attachTo: "body" },
  );
  await nextTick();
  const button = page
    .findAll("button")
    .find((one) => [one.text(), one.attributes("aria-label")].includes(target));
  await (button ?? page.get(target)).trigger("click");
  page.unmount();
  return told;
}

test.each([
  ["confirm button of HConfirm", HConfirm, { show: true }, "确认", ["confirm"]],
  ["cancel button of HConfirm", HConfirm, { show: true }, "取消", ["cancel"]],
  ["cross of HConfirm", HConfirm, { show: true }, "关闭", ["cancel"]],
  ["single button of HConfirm", HConfirm, { show: true, button: "我知道了" }, "我知道了", ["buttonEvent"]],
  ["mask of HConfirm", HConfirm, { show: true }, "[role=dialog]", []],

  ["button of BriefDialog", BriefDialog, { show: true }, "我知道了", ["update:show false", "yes"]],
  ["refusal in BriefDialog", BriefDialog, { show: true, no: "取消" }, "取消", ["update:show false", "no"]],

  ["button of CBtn", CBtn, {}, "确认", ["click"]],
  ["cancel button of CBtn", CBtn, { cancelName: "取消" }, "取消", ["cancel"]],
  ["disabled button of CBtn", CBtn, { disabled: true }, "确认", []],

  ["button of CPopup", CPopup, { show: true }, "确定", ["onSure", "update:show false", "close"]],
  ["button of CPopup that its caller closes", CPopup, { show: true, staysOpen: true }, "确定", ["onSure"]],
  [
    "cancel button of CPopup",
    CPopup,
    { show: true, cancelName: "取消", staysOpen: true },
    "取消",
    ["onClose", "update:show false", "close"],
  ],
  ["cross of CPopup", CPopup, { show: true }, "关闭", ["update:show false", "close"]],
  ["mask of CPopup", CPopup, { show: true }, ".van-overlay", ["update:show false", "close"]],
  ["mask of CPopup that does not close it", CPopup, { show: true, maskCloseAble: false }, ".van-overlay", []],
])("emits the right events after a tap on the %s", async (_, component, props, target, events) => {
  expect(await tap(component, props, target)).toEqual(events);
});

test("a double tap neither closes a dialog that has just opened nor confirms it twice", async () => {
  vi.useFakeTimers();
  const open = ref(false);
  let confirmed = 0;
  const page = mount(
    () =>
      h("div", { id: "app" }, [
        h(CPopup, {
          show: open.value,
          onOnSure: () => confirmed++,
          "onUpdate:show": (show) => (open.value = show),
        }),
      ]),
    { attachTo: "body" },
  );
  const app = page.get<HTMLElement>("#app").element;
  /** Taps like a finger: does nothing while the app ignores pointer events. */
  const tap = async (target: string) => {
    const button = page.findAll("button").find((one) => one.text() === target);
    if (app.style.pointerEvents !== "none") await (button ?? page.get(target)).trigger("click");
    await nextTick();
  };

  open.value = true;
  await nextTick();
  await tap(".van-overlay");
  expect(open.value).toBe(true);
  await vi.runAllTimersAsync();
  await tap("确定");
  await tap("确定");
  expect([open.value, confirmed]).toEqual([false, 1]);

  expect(closeTopLayer()).toBe(false);
  open.value = true;
  await nextTick();
  expect([closeTopLayer(), open.value]).toEqual([true, false]);
  page.unmount();
  vi.useRealTimers();
});

test("the back key closes BriefDialog without an answer", () => {
  const dialog = mount(BriefDialog, { props: { show: true, no: "取消" } });
  expect(closeTopLayer()).toBe(true);
  expect(dialog.emitted()).toEqual({ "update:show": [[false]] });
  dialog.unmount();
});

test("a dialog takes the focus and returns it when it closes", async () => {
  const open = ref(false);
  const page = mount(() => [h("button", "提交"), h(HConfirm, { show: open.value })], { attachTo: "body" });
  const opener = page.get("button").element;
  opener.focus();

  open.value = true;
  await nextTick();
  expect(opener.ownerDocument.activeElement?.getAttribute("role")).toBe("dialog");

  open.value = false;
  await nextTick();
  expect(opener.ownerDocument.activeElement).toBe(opener);
  page.unmount();
});
