import { beforeEach, expect, test, vi } from "vitest";
import type { HallOrder } from "@/apis/records/order";

const getCareFreeOrderList = vi.hoisted(() => vi.fn());
vi.mock("@/apis", () => ({ $apis: { getCareFreeOrderList } }));
vi.mock("@/kit", async (original) => ({ ...(await original<object>()), onShow: () => {} }));

import { indexOfTab, useHallTab } from "./hallTab";

type Answer = (answer: { data: { orders: HallOrder[] } }) => void;
type Action = "open" | "more" | "reload";

const page = (number: number, size: number) =>
  Array.from({ length: size }, (_, index) => ({ orderNo: `${number}-${index}` }));

let answers: { page: number; answer: Answer; fail(): void }[];

beforeEach(() => {
  answers = [];
  getCareFreeOrderList
    .mockReset()
    .mockImplementation(
      ({ page }) =>
        new Promise<Parameters<Answer>[0]>((answer, fail) => answers.push({ page, answer, fail })),
    );
});

/** Each action with the number of orders that come for it; without one the answer is late. */
test.each<[string, [Action, (number | "failure")?][], { asked: number[]; orders: number; status: string }]>([
  ["a full page leaves more to come", [["open", 20]], { asked: [1], orders: 20, status: "more" }],
  ["a short page is the last", [["open", 7], ["more"]], { asked: [1], orders: 7, status: "end" }],
  [
    "an empty page is the last",
    [
      ["open", 20],
      ["more", 0],
    ],
    { asked: [1, 2], orders: 20, status: "end" },
  ],
  ["a tab seen before is not loaded", [["open", 7], ["open"]], { asked: [1], orders: 7, status: "end" }],
  [
    "one request at a time",
    [["open", 20], ["more"], ["more"]],
    { asked: [1, 2], orders: 40, status: "more" },
  ],
  [
    "a failed page is asked for again",
    [
      ["open", 20],
      ["more", "failure"],
      ["more", 3],
    ],
    { asked: [1, 2, 2], orders: 23, status: "end" },
  ],
  [
    "a failed reload keeps the list and starts over",
    [
      ["open", 20],
      ["more", 20],
      ["reload", "failure"],
      ["more", 5],
    ],
    { asked: [1, 2, 1, 1], orders: 5, status: "end" },
  ],
  [
    "a reload leaves the page on its way behind",
    [["open", 20], ["more"], ["reload", 20]],
    { asked: [1, 2, 1], orders: 20, status: "more" },
  ],
])("%s", async (_, actions, expected) => {
  const tab = useHallTab("grab");
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  for (const [action, size] of actions) {
    void tab[action]();
    if (size === undefined) continue;
    const request = answers.at(-1);
    if (size === "failure") request?.fail();
    else request?.answer({ data: { orders: page(request.page, size) } });
    await settled();
  }
  for (const late of answers) late.answer({ data: { orders: page(late.page, 20) } });
  await settled();

  expect(answers.map((request) => request.page)).toEqual(expected.asked);
  expect(tab.rows).toHaveLength(expected.orders);
  expect(tab.status).toBe(expected.status);
  expect(tab.isRenewing).toBe(false);
});

test("orders found before do not stand under new conditions that fail", async () => {
  const tab = useHallTab("grab");
  void tab.open();
  answers[0].answer({ data: { orders: page(1, 20) } });
  await vi.waitFor(() => expect(tab.rows).toHaveLength(20));
  void tab.searchFor({ serviceAreaList: '["萧山区"]' });
  answers[1].fail();
  await vi.waitFor(() => expect(tab.status).toBe("failed"));
  expect(tab.rows).toHaveLength(0);
});

test("an order that newer ones pushed to the next page stands in the list once", async () => {
  const tab = useHallTab("grab");
  void tab.open();
  answers[0].answer({ data: { orders: page(1, 20) } });
  await vi.waitFor(() => expect(tab.status).toBe("more"));
  void tab.more();
  answers[1].answer({ data: { orders: [{ orderNo: "1-19" }, ...page(2, 19)] } });
  await vi.waitFor(() => expect(tab.rows).toHaveLength(39));
});

test("the hall opens on the tab that is asked for, else on the first", () => {
  expect([undefined, "", "offer", "3", "4", "news"].map(indexOfTab)).toEqual([0, 0, 1, 3, 0, 0]);
});
