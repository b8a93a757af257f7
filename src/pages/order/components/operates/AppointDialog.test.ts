import { flushPromises, mount } from "@vue/test-utils";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { $apis } from "@/apis";
import { pageKey } from "@/kit/pages/hooks";
import type { Engineer } from "@/apis/catalogue";
import { engineersOf, withOutlet } from "../../engineers";
import AppointDialog from "./AppointDialog.vue";

vi.mock("@/apis", () => ({
  $apis: {
    getCustomerExpectedTime: vi.fn(),
    getMonthAppointOrderStatistics: vi.fn(),
    appointOrder: vi.fn(),
  },
}));
vi.mock("@/store", () => ({ $store: { state: { appCommonConfig: {} } } }));

// In December, the calendar shows the days until 11 January.
beforeEach(() => {
  vi.clearAllMocks();
  vi.useFakeTimers({ now: new Date("2024-12-28T10:30+08:00"), toFake: ["Date"] });
  vi.mocked($apis.getCustomerExpectedTime).mockResolvedValue({
    success: true,
    data: { customerExpectedTime: "2025-01-02 10:00:00", expectedPeriod: "1" },
    msg: "",
  });
  vi.mocked($apis.getMonthAppointOrderStatistics).mockResolvedValue({ success: true, data: [], msg: "" });
});
afterEach(() => void vi.useRealTimers());

const [wang, li] = [
  { id: 1, name: "王师傅", mobile: "13800000001" },
  { id: 2, name: "李师傅", mobile: "13800000002" },
];

async function openDialog(engineers: Engineer[]) {
  const dialog = mount(AppointDialog, {
    props: {
      show: true,
      orderNo: "1",
      engineers,
      info: { members: [], appointTimeConfig: { 0: "08:00-10:00", 1: "10:00-12:00" } },
    },
    global: {
      provide: { [pageKey as symbol]: { key: 1, options: {}, hooks: new Map(), outdated: new Map() } },
      mocks: { $mAssetsPath: {} },
    },
  });
  await flushPromises();
  return {
    async tap(name: string) {
      const names = (button: ReturnType<typeof dialog.get>) => [
        button.attributes("aria-label"),
        button.text(),
      ];
      await dialog
        .findAll("button")
        .find((button) => names(button).some((found) => found?.startsWith(name)))
        ?.trigger("click");
      await flushPromises();
    },
    text: () => dialog.text(),
    shown: () => [
      dialog.get("h3").text(),
      ...dialog.findAll('[aria-pressed="true"]').map((day) => day.attributes("aria-label")),
      ...dialog.findAll('.calendar [aria-checked="true"]').map((period) => period.text()),
    ],
  };
}

test.each<[string, steps: string[], shown: string[]]>([
  [
    "a tap on the chosen day",
    ["2024年12月30日", "08:00", "2024年12月30日"],
    ["2024年12月", "2024年12月30日", "08:00-10:00"],
  ],
  [
    "choosing another engineer",
    ["下个月", "08:00", "李师傅"],
    ["2025年1月", "2025年01月01日", "08:00-10:00"],
  ],
  [
    "choosing the day that the customer prefers, then another engineer",
    ["客户期望", "李师傅"],
    ["2025年1月", "2025年01月02日", "10:00-12:00"],
  ],
  [
    "choosing the day that the customer prefers",
    ["客户期望"],
    ["2025年1月", "2025年01月02日", "10:00-12:00"],
  ],
  ["a tap on a period that is over", ["08:00"], ["2024年12月", "2024年12月28日"]],
  ["going to the next month and back", ["下个月", "上个月"], ["2024年12月", "2024年12月28日"]],
  [
    "choosing a day in the next month and going back",
    ["下个月", "2025年01月03日", "上个月"],
    ["2024年12月", "2025年01月03日"],
  ],
])("shows the right month, day and period after %s", async (_, steps, shown) => {
  const dialog = await openDialog(withOutlet([wang, li]));
  for (const step of ["王师傅", ...steps]) await dialog.tap(step);
  expect(dialog.shown()).toEqual(shown);
});

test("does not book a visit whose period has ended while the confirmation was open", async () => {
  const dialog = await openDialog([wang]);
  for (const step of ["10:00", "下一步"]) await dialog.tap(step);
  expect(dialog.text()).toContain("确认预约信息");
  vi.setSystemTime(new Date("2024-12-28T12:01+08:00"));
  await dialog.tap("确认预约");
  expect(dialog.shown()).toEqual(["2024年12月", "2024年12月28日", "10:00-12:00"]);
  expect($apis.appointOrder).not.toHaveBeenCalled();
});

test("asks for an optional reason while the app cannot know whether one is needed", async () => {
  vi.mocked($apis.getCustomerExpectedTime).mockRejectedValue({ success: false });
  const dialog = await openDialog([wang]);
  for (const step of ["2024年12月30日", "08:00", "下一步"]) await dialog.tap(step);
  expect(dialog.text()).toContain("改约原因");
  expect($apis.getCustomerExpectedTime).toHaveBeenCalledTimes(2);
});

test("loads the engineer's own visits without an engineer id", async () => {
  await openDialog(withOutlet(engineersOf(wang)));
  expect($apis.getMonthAppointOrderStatistics).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ startTime: "2024-12-01", endTime: "2025-01-11", engineerId: "" }),
  );
});
