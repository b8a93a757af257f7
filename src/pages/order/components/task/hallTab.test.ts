import { beforeEach, expect, test, vi } from "vitest";
import type { HallOrder } from "@/apis/records/order";

const { getCareFreeOrderList, onShow } = vi.hoisted(() => ({
  getCareFreeOrderList: vi.fn(),
  onShow: vi.fn(),
}));
vi.mock("@/apis", () => ({ $apis: { getCareFreeOrderList } }));
vi.mock("@/kit", async (original) => ({ ...(await original<object>()), onShow }));

import { indexOfTab, useHallTab } from "./hallTab";

type Answer = (answer: { data: { orders: HallOrder[]; reOfferOrderCount?: number } }) => void;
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

/** Each action with the number of orders in its answer. Without a number, the answer arrives after all actions. */
test.each<[string, [Action, (number | "failure")?][], { asked: number[]; orders: number; status: string }]>([
  ["offers more orders after a full page", [["open", 20]], { asked: [1], orders: 20, status: "more" }],
  ["ends after a page that is not full", [["open", 7], ["more"]], { asked: [1], orders: 7, status: "end" }],
  [
    "ends after an empty page",
    [
      ["open", 20],
      ["more", 0],
    ],
    { asked: [1, 2], orders: 20, status: "end" },
  ],
  [
    "does not reload a tab that was opened before",
    [["open", 7], ["open"]],
    { asked: [1], orders: 7, status: "end" },
  ],
  [
    "sends one request at a time",
    [["open", 20], ["more"], ["more"]],
    { asked: [1, 2], orders: 40, status: "more" },
  ],
  [
    "requests a failed page again",
    [
      ["open", 20],
      ["more", "failure"],
      ["more", 3],
    ],
    { asked: [1, 2, 2], orders: 23, status: "end" },
  ],
  [
    "keeps the list after a failed reload, then starts again at the first page",
    [
      ["open", 20],
      ["more", 20],
      ["reload", "failure"],
      ["more", 5],
    ],
    { asked: [1, 2, 1, 1], orders: 5, status: "end" },
  ],
  [
    "ignores a page that arrives after a reload",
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

test("removes the old orders when a search with new filters fails", async () => {
  const tab = useHallTab("grab");
  void tab.open();
  answers[0].answer({ data: { orders: page(1, 20) } });
  await vi.waitFor(() => expect(tab.rows).toHaveLength(20));
  void tab.searchFor({ serviceAreaList: '["萧山区"]' });
  answers[1].fail();
  await vi.waitFor(() => expect(tab.status).toBe("failed"));
  expect(tab.rows).toHaveLength(0);
});

test("ignores the figures of a late answer to an earlier search", async () => {
  const tab = useHallTab("grab");
  void tab.open();
  void tab.searchFor({ serviceAreaList: '["萧山区"]' });
  answers[1].answer({ data: { orders: [], reOfferOrderCount: 2 } });
  await vi.waitFor(() => expect(tab.status).toBe("end"));
  answers[0].answer({ data: { orders: [], reOfferOrderCount: 9 } });
  await new Promise((resolve) => setTimeout(resolve));
  expect(tab.reOfferOrderCount).toBe(2);
});

test("shows the orders after a reload that the return to the hall has replaced", async () => {
  onShow.mockReset();
  const tab = useHallTab("grab");
  void tab.open();
  answers[0].answer({ data: { orders: page(1, 20) } });
  await vi.waitFor(() => expect(tab.isRenewing).toBe(false));

  void tab.reload();
  const later = vi.spyOn(Date, "now").mockReturnValue(Date.now() + 61_000);
  onShow.mock.lastCall?.[0]();
  later.mockRestore();
  expect(answers).toHaveLength(3);
  for (const request of answers.slice(1)) {
    expect(tab.isRenewing).toBe(true);
    request.answer({ data: { orders: page(1, 20) } });
    await new Promise((resolve) => setTimeout(resolve));
  }
  expect(tab.isRenewing).toBe(false);
});

test("shows an order once, although newer ones pushed it to the next page", async () => {
  const tab = useHallTab("grab");
  void tab.open();
  answers[0].answer({ data: { orders: page(1, 20) } });
  await vi.waitFor(() => expect(tab.status).toBe("more"));
  void tab.more();
  answers[1].answer({ data: { orders: [{ orderNo: "1-19" }, ...page(2, 19)] } });
  await vi.waitFor(() => expect(tab.rows).toHaveLength(39));
});

test("opens the hall on the requested tab, or else on the first", () => {
  expect([undefined, "", "offer", "3", "4", "news"].map(indexOfTab)).toEqual([0, 0, 1, 3, 0, 0]);
});
