/*
 * Checks which notices an engineer must agree to before the page for booking a visit opens, and
 * what a refusal does. `workOn` builds an order whose `ask` records the text of each notice and
 * gives a fixed answer. The tests then compare the recorded texts and the calls of the mocked
 * `goOtherPage`.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { goOtherPage } from "@/common/utils";
import { appointOrder } from "./appoint";
import type { Work } from "./work";

vi.mock("@/common/utils", async (load) => ({ ...(await load<object>()), goOtherPage: vi.fn() }));
// The tests share one mock, so calls left from an earlier row would break the checks that the page
// opened exactly once.
beforeEach(() => vi.mocked(goOtherPage).mockClear());

const orderNo = "8600000001";

/** Returns an order on which the engineer gives this answer to every notice, and the list of notices shown. */
function workOn(
  order: Partial<Work["order"]>,
  label: string,
  answer = "yes",
  seenNotices: Work["seenNotices"] = new Set(),
) {
  const asked: string[] = [];
  const ask = (_dialog: unknown, { text }: { text: string }) => {
    asked.push(text);
    return Promise.resolve(answer);
  };
  const work = {
    orderNo,
    order,
    operates: { appointOrder: label },
    ask,
    seenNotices,
    // `openPage` does nothing unless this is true.
    isCurrentPage: () => true,
  };
  return { asked, work: work as unknown as Work };
}

/**
 * Fragments that identify the notices, so the rest of their wording can change freely.
 */
const [SELF_PAID, REFIT, CAREFUL, TOO_OFTEN] = ["客户自费单", "改装自费单", "谨慎改约", "已超过3次"];

test.each<[Partial<Work["order"]>, string, string[]]>([
  [{}, "预约", []],
  [{ baseFee: "2", refitFee: 2 }, "预约", [SELF_PAID]],
  [{ baseFee: 1, refitFee: "2" }, "预约", [REFIT]],
  [{ baseFee: 1, refitFee: 1, changeAppointTimes: 0 }, "预约", []],
  [{ changeAppointTimes: 0 }, "改约", [CAREFUL]],
  [{ changeAppointTimes: "2" }, "改约", []],
  [{ changeAppointTimes: 3, baseFee: 2 }, "改约", [SELF_PAID, TOO_OFTEN]],
])(
  "before booking a visit of %o with the button %s, shows the notices %j and then opens the page",
  async (order, label, notices) => {
    const { work, asked } = workOn(order, label);
    await appointOrder(work);
    // Comparing whole lists also checks the order, fees before changes, and fails on an extra
    // notice.
    expect(asked).toEqual(notices.map((message) => expect.stringContaining(message)));
    expect(goOtherPage).toHaveBeenCalledExactlyOnceWith({
      path: "orderReservation",
      query: { orderNo, changeAppoint: label },
    });
  },
);

test("does not open the page after a refused notice, and warns of changes only once for all orders of a page", async () => {
  const seenNotices: Work["seenNotices"] = new Set();
  await appointOrder(workOn({ changeAppointTimes: 0 }, "改约", "no", seenNotices).work);
  expect(goOtherPage).not.toHaveBeenCalled();
  // The answer "no" would block the page if anything were asked. The shared set already holds the
  // warning, so nothing is asked and the page opens.
  const other = workOn({ changeAppointTimes: 5 }, "改约", "no", seenNotices);
  await appointOrder(other.work);
  expect(other.asked).toEqual([]);
  expect(goOtherPage).toHaveBeenCalledOnce();
});
