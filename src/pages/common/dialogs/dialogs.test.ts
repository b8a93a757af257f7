import { mount } from "@vue/test-utils";
import { expect, test, vi } from "vitest";
import { h, nextTick, ref, toHandlerKey, type Component } from "vue";
import { closeTopLayer } from "@/kit/layers";
import BriefDialog from "./BriefDialog.vue";
import CBtn from "../CBtn.vue";
import CPopup from "./CPopup.vue";
import HConfirm from "./HConfirm.vue";

/** Taps once in a component that stands in a tappable page, and gives every event in its order. */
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
  ["confirm", HConfirm, { show: true }, "确认", ["confirm"]],
  ["confirm's cancel", HConfirm, { show: true }, "取消", ["cancel"]],
  ["confirm's cross", HConfirm, { show: true }, "关闭", ["cancel"]],
  ["confirm's single button", HConfirm, { show: true, button: "我知道了" }, "我知道了", ["buttonEvent"]],
  ["confirm's mask", HConfirm, { show: true }, "[role=dialog]", []],

  ["brief dialog", BriefDialog, { show: true }, "我知道了", ["update:show false", "yes"]],
  ["brief dialog's refusal", BriefDialog, { show: true, no: "取消" }, "取消", ["update:show false", "no"]],

  ["bar", CBtn, {}, "确认", ["click"]],
  ["bar's cancel", CBtn, { cancelName: "取消" }, "取消", ["cancel"]],
  ["bar while disabled", CBtn, { disabled: true }, "确认", []],

  ["popup", CPopup, { show: true }, "确定", ["onSure", "update:show false", "close"]],
  ["popup that its caller closes", CPopup, { show: true, staysOpen: true }, "确定", ["onSure"]],
  [
    "popup's cancel",
    CPopup,
    { show: true, cancelName: "取消", staysOpen: true },
    "取消",
    ["onClose", "update:show false", "close"],
  ],
  ["popup's cross", CPopup, { show: true }, "关闭", ["update:show false", "close"]],
  ["popup's mask", CPopup, { show: true }, ".van-overlay", ["update:show false", "close"]],
  ["popup's dead mask", CPopup, { show: true, maskCloseAble: false }, ".van-overlay", []],
])("a tap on the %s", async (_, component, props, target, events) => {
  expect(await tap(component, props, target)).toEqual(events);
});

test("a dialog takes neither the second tap on what opens it nor the second on its button", async () => {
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
  /** As a thumb does it: what takes no pointer is not reached. */
  const tap = async (target: string) => {
    const button = page.findAll("button").find((one) => one.text() === target);
    if (app.style.pointerEvents !== "none") await (button ?? page.get(target)).trigger("click");
    await nextTick();
  };

  open.value = true;
  await nextTick();
  await tap(".van-overlay");
  expect(open.value).toBe(true);
  vi.runAllTimers();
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

test("the back key closes a brief dialog without an answer", () => {
  const dialog = mount(BriefDialog, { props: { show: true, no: "取消" } });
  expect(closeTopLayer()).toBe(true);
  expect(dialog.emitted()).toEqual({ "update:show": [[false]] });
  dialog.unmount();
});

test("a dialog takes the focus and gives it back", async () => {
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
