import { beforeEach, expect, test, vi } from "vitest";
import { setClock } from "@/common/utils/clock";
import { storage } from "@/kit";
import { filledForm, forgetFilledForm, keepFilledForm } from "./filledForms";

const DAY_MS = 24 * 60 * 60 * 1000;

beforeEach(() => {
  vi.useFakeTimers();
  storage.clear();
  return () => vi.useRealTimers();
});

test("keeps the write-off of each order until it is submitted or two months old", () => {
  const filledAt = Date.now();
  keepFilledForm({ orderNo: "A1", servicePics: "a" }, "today");
  vi.advanceTimersByTime(DAY_MS);
  keepFilledForm({ orderNo: "B1", servicePics: "b" }, "tomorrow");
  expect(filledForm("A1")).toEqual({ body: { orderNo: "A1", servicePics: "a" }, visit: "today", filledAt });
  forgetFilledForm("B1");
  expect(filledForm("B1")).toBeUndefined();

  vi.advanceTimersByTime(60 * DAY_MS);
  keepFilledForm({ orderNo: "C1" }, "");
  // The phone's clock may be wrong by months until the servers have answered.
  expect(filledForm("A1")).toBeDefined();
  setClock();
  keepFilledForm({ orderNo: "C1" }, "");
  expect(filledForm("A1")).toBeUndefined();

  forgetFilledForm("C1");
  expect(storage.keys()).toEqual([]);
});
