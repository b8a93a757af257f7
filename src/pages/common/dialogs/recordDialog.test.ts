import { enableAutoUnmount, mount } from "@vue/test-utils";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { defineComponent, nextTick, ref, type ShallowUnwrapRef } from "vue";
import { closeTopLayer } from "@/kit/layers";
import { useRecordDialog } from "./recordDialog";

const toast = vi.hoisted(() => vi.fn());
vi.mock("@/common/utils/messages", () => ({ toast }));
enableAutoUnmount(afterEach);
beforeEach(() => void toast.mockReset());

interface Offer {
  id: number;
  price: number;
  isSeen?: boolean;
}

const NOTICE = "商家已更改价格";

/** Opens a dialog that shows the price of the offer `id`. */
function openPrice(id = 1) {
  const offers = ref<Offer[] | undefined>([{ id: 1, price: 300 }]);
  const findPrice = (key: number) => offers.value?.find((offer) => offer.id === key)?.price;
  const page = mount(
    defineComponent({ setup: () => useRecordDialog(findPrice, NOTICE), render: () => null }),
  );
  const dialog = page.vm as unknown as ShallowUnwrapRef<ReturnType<typeof useRecordDialog<number, number>>>;
  dialog.open(id);
  return { offers, dialog };
}

test.each<[string, Offer[] | undefined, boolean]>([
  ["stays open after its record was reloaded unchanged", [{ id: 1, price: 300, isSeen: true }], true],
  ["closes when its record changes", [{ id: 1, price: 250 }], false],
  ["closes when its record goes, although another one looks the same", [{ id: 2, price: 300 }], false],
  ["closes when the page no longer has any record", undefined, false],
])("%s", async (_, now, isOpen) => {
  const { offers, dialog } = openPrice();
  offers.value = now;
  await nextTick();
  expect([dialog.isOpen, dialog.content]).toEqual([isOpen, 300]);
  expect(toast.mock.calls).toEqual(isOpen ? [] : [[NOTICE]]);
});

test("says nothing about a change after the engineer has closed the dialog", async () => {
  const { offers, dialog } = openPrice();
  await nextTick();
  expect(closeTopLayer()).toBe(true);
  offers.value = [];
  await nextTick();
  expect([dialog.isOpen, toast.mock.calls]).toEqual([false, []]);
});

test("says why it does not open for a record that is gone", () => {
  expect([openPrice(7).dialog.isOpen, toast.mock.calls]).toEqual([false, [[NOTICE]]]);
});
