import { expect, it } from "vitest";
import type { TimeAxis, TimeAxisStep } from "@/apis/records/order";
import { feeEntries, progressOf } from "./orderDetail";

const step = (desc: string, more: TimeAxisStep): TimeAxisStep => ({ desc, active: true, ...more });

it.each<[string, TimeAxis | undefined, [desc: string, hint: string][]]>([
  ["no time axis", undefined, []],
  ["nothing reached yet", { status: "3", taken: step("接单", { active: false, status: 3 }) }, []],
  [
    "a hint only at the current step",
    {
      taken: step("接单", { status: 0, timeoutFlag: 1 }),
      appointed: step("预约", { status: "5" }),
      signedIn: step("上门", { status: 6, active: false }),
      status: "5",
      timeoutHint: { text: { msg: "请准时上门" } },
    },
    [
      ["预约", "请准时上门"],
      ["接单", ""],
    ],
  ],
  ["no hint", { taken: step("接单", { status: 0 }), status: "0", timeoutHint: {} }, [["接单", ""]]],
])("lists the steps that the order has reached: %s", (_, timeAxisInfo, expected) => {
  expect(progressOf({ timeAxisInfo }).map(({ desc, timeDesc }) => [desc, timeDesc])).toEqual(expected);
});

it("omits the extra fee, which has its own button, and reverses the other fees", () => {
  const titles = ["附加费申请", "空跑费申请", "海尔远程费申请", "附加费申请"];
  const entries = feeEntries(titles.map((title) => ({ title, path: "from the server" })));
  expect(entries.map(({ title, path }) => [title, path])).toEqual([
    ["附加费申请", "extraFeeApplyIndex"],
    ["海尔远程费申请", "remoteFeeApply"],
    ["空跑费申请", "from the server"],
  ]);
});
