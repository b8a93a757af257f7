import { shallowMount } from "@vue/test-utils";
import { expect, it, vi } from "vitest";
import CalendarMonth from "./CalendarMonth.vue";

type Step = "last" | "next" | "yearBack" | "yearOn" | "confirm" | "confirmAndStay";

/** Returns what the picker emits after these steps, in March 2024. */
function emittedAfter(chooseData: string, ...steps: Step[]) {
  vi.useFakeTimers({ now: new Date("2024-03-31T00:00+08:00") });
  const picker = shallowMount(CalendarMonth, { props: { value: true, chooseData } });
  const take: Record<Step, () => void> = {
    last: picker.vm.lastMonth,
    next: picker.vm.nextMonth,
    yearBack: () => picker.vm.changeYearHandler(false),
    yearOn: () => picker.vm.changeYearHandler(true),
    confirm: () => picker.vm.btnFix(),
    confirmAndStay: () => picker.vm.btnFix(true),
  };
  for (const step of steps) take[step]();
  return { months: picker.emitted("changeMonth")?.flat() ?? [], closed: Boolean(picker.emitted("input")) };
}

it.each<[chosen: string, steps: Step[], months: string[], closed: boolean]>([
  ["", ["next"], [], false],
  ["", ["confirm"], ["2024-03"], true],
  ["", ["confirmAndStay"], ["2024-03"], false],
  ["2024/01", ["last", "next"], ["2023/12", "2024/01"], false],
  ["2024/02", ["yearOn", "next", "next"], ["2024/03"], false],
  ["2023/02", ["yearBack", "confirm"], ["2022-02"], true],
  // A later month of this year is refused, but the picker closes.
  ["2023/04", ["yearOn", "confirm"], [], true],
])("starting from %j, the steps %j emit %j", (chosen, steps, months, closed) => {
  expect(emittedAfter(chosen, ...steps)).toEqual({ months, closed });
});
