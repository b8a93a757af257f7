import { mount } from "@vue/test-utils";
import { beforeEach, expect, it, vi } from "vitest";

const mocks = vi.hoisted(() => ({ open: vi.fn() }));
vi.mock("@/common/utils", async (original) => ({
  ...(await original<object>()),
  onClickBannerSkip: mocks.open,
}));

import { $store } from "@/store";
import CPopupNotify from "./CPopupNotify.vue";

function start(...titles: string[]) {
  $store.commit(
    "SET_POPUP_NOTIFY_DATA",
    titles.map((title) => ({ title })),
  );
  const cards = mount(CPopupNotify);
  cards.vm.open();
  /** Returns the text shown after `time` ms, and the number of queued notices. */
  const after = async (time: number) => {
    await vi.advanceTimersByTimeAsync(time);
    return `${cards.text()} ${$store.state.popupNotifyData.length}`;
  };
  return { cards, after };
}

beforeEach(() => {
  vi.useFakeTimers();
  $store.commit("CLEAR_POPUP_NOTIFY_DATA");
});

it("shows the queued notices one after the other, the last one longer", async () => {
  const { cards, after } = start("a", "b");
  expect(await after(1799)).toBe("a 2");
  cards.vm.open();
  expect(await after(1)).toBe(" 2");
  expect(await after(500)).toBe("b 1");
  expect(await after(1999)).toBe("b 1");
  expect(await after(501)).toBe(" 0");
});

it("opens a tapped notice once, and removes a swiped one without opening it", async () => {
  const { cards, after } = start("a", "b", "c");
  await after(0);
  const card = cards.find("button");
  await card.trigger("click");
  await card.trigger("click");
  expect(await after(500)).toBe("b 2");

  const touch = (name: string, clientY: number) =>
    cards.find("button").trigger(name, { changedTouches: [{ clientY }] });
  await touch("touchstart", 60);
  expect(await after(5000)).toBe("b 2");
  await touch("touchend", 10);
  expect(await after(1799)).toBe("b 2");
  await touch("touchstart", 60);
  await touch("touchend", 9);
  expect(await after(500)).toBe("c 1");
  expect(mocks.open).toHaveBeenCalledTimes(1);
});
