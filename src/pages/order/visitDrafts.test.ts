import { beforeEach, expect, test, vi } from "vitest";
import { storage } from "@/kit";
import { hasFilledForm } from "./filledForm";

const forgotten = vi.hoisted(() => ({ places: [] as string[] }));
const PLACES = [
  "inspection/A1",
  "inspection/A1/handIn",
  "inspection/A1~1",
  "completion/A1",
  "inspection/B2",
  "inspection/A11",
];
vi.mock("@/pages/common/forms/draft", () => ({
  forgetForms: async (isForgotten: (place: string) => boolean) =>
    void forgotten.places.push(...PLACES.filter(isForgotten)),
}));

const APPOINTED = { status: "5", appointTime: "2027-01-03 14:00-16:00" };

/** Loads the code anew, as an app restart does. What the phone has stored stays. */
async function start() {
  vi.resetModules();
  return import("./visitDrafts");
}

beforeEach(() => {
  storage.clear();
  forgotten.places = [];
});

test.each([
  ["nothing has changed", APPOINTED, "inspection/A1", []],
  ["a list sends only the day of the visit", { status: 5, appointTime: "2027-01-03" }, "inspection/A1", []],
  ["a list writes the time in another way", { status: 5, appointTime: "1月3日 14:00" }, "inspection/A1", []],
  ["the visit has another hour", { status: 5, appointTime: "2027-01-03 16:00-18:00" }, "inspection/A1", []],
  ["a list leaves the time out", { status: 5 }, "inspection/A1", []],
  ["a list sends null for the time", { status: 5, appointTime: null }, "inspection/A1", []],
  ["a list leaves the status out", { appointTime: "2027-01-05" }, "inspection/A1", []],
  [
    "the visit is on another day",
    { status: 5, appointTime: "2027-01-05 08:00-10:00" },
    "inspection/A1~1",
    ["inspection/A1", "inspection/A1/handIn"],
  ],
  ["another visit is needed", { status: 0 }, "inspection/A1~1", ["inspection/A1", "inspection/A1/handIn"]],
  [
    "the order was completed",
    { status: 6 },
    "inspection/A1",
    ["inspection/A1", "inspection/A1/handIn", "inspection/A1~1", "completion/A1"],
  ],
])("after an app restart, if %s", async (_, now, place, deleted) => {
  const before = await start();
  before.noteOrderState("A1", APPOINTED, 100);
  expect(before.visitPlace("inspection", "A1")).toBe("inspection/A1");
  const { noteOrderState, visitPlace } = await start();
  // A list that was stored before the engineer booked the visit.
  noteOrderState("A1", { status: 0 }, 50);
  noteOrderState("A1", now as typeof APPOINTED, 200);
  expect(visitPlace("inspection", "A1")).toBe(place);
  expect(forgotten.places).toEqual(deleted);
});

test("stores nothing about orders without drafts", async () => {
  const { noteOrderState, visitNumber } = await start();
  noteOrderState("A1", APPOINTED, 100);
  noteOrderState("A1", { status: 0 }, 200);
  expect([storage.keys(), visitNumber("A1")]).toEqual([[], 0]);
});

test("counts the visits of an order as soon as a form has asked for their number", async () => {
  const { noteOrderState, visitNumber } = await start();
  noteOrderState("A1", APPOINTED, 100);
  expect(visitNumber("A1")).toBe(0);
  noteOrderState("A1", APPOINTED, 150);
  expect(visitNumber("A1")).toBe(0);
  noteOrderState("A1", { status: 0 }, 200);
  expect(visitNumber("A1")).toBe(1);
});

test("deletes the completion form that waits for the customer's acceptance when the visit has ended", async () => {
  const { noteOrderState } = await start();
  storage.set("willSubmitVerificationData", { orderNo: "A1", servicePics: "{}" });
  noteOrderState("A1", APPOINTED, 100);
  noteOrderState("B2", APPOINTED, 100);
  noteOrderState("B2", { status: 0 }, 200);
  expect(hasFilledForm("A1")).toBe(true);
  noteOrderState("A1", { status: 0 }, 200);
  expect(hasFilledForm("A1")).toBe(false);
});

test("keeps the forms that follow the work when the merchant accepts it", async () => {
  const { noteOrderState, visitPlace } = await start();
  noteOrderState("A1", { status: 6 }, 100);
  visitPlace("partsFee", "A1");
  noteOrderState("A1", { status: 1 }, 200);
  expect(forgotten.places).toEqual([]);
});

test("notices the next visit although the phone's clock was set back", async () => {
  const { noteOrderState, visitNumber } = await start();
  noteOrderState("A1", APPOINTED, Date.now() + 86_400_000);
  visitNumber("A1");
  noteOrderState("A1", { status: 0 }, Date.now());
  expect(visitNumber("A1")).toBe(1);
});
