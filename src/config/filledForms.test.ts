import { beforeEach, expect, test, vi } from "vitest";
import { setClock } from "@/common/utils/clock";
import { storage } from "@/kit";
import { filledForm, forgetFilledForm, keepFilledForm } from "./filledForms";

const DAY_MS = 24 * 60 * 60 * 1000;
const KEY = "willSubmitVerificationData";

beforeEach(() => {
  vi.useFakeTimers();
  storage.clear();
  return () => vi.useRealTimers();
});

test("keeps the filled form of each order until it is submitted or two months old", () => {
  const start = Date.now();
  keepFilledForm({ orderNo: "A1", servicePics: "a" });
  vi.advanceTimersByTime(DAY_MS);
  keepFilledForm({ orderNo: "B1", servicePics: "b" });
  expect(filledForm("A1")).toEqual({ record: { orderNo: "A1", servicePics: "a" }, filledAt: start });
  forgetFilledForm("B1");
  expect(filledForm("B1")).toBeUndefined();

  vi.advanceTimersByTime(60 * DAY_MS);
  keepFilledForm({ orderNo: "C1" });
  // The phone's clock may be wrong by months until the servers have answered.
  expect(filledForm("A1")).toBeDefined();
  setClock();
  keepFilledForm({ orderNo: "C1" });
  expect(filledForm("A1")).toBeUndefined();

  forgetFilledForm("C1");
  expect(storage.keys()).not.toContain(KEY);
});

test("reads the single form that earlier versions have stored, and keeps it beside newer ones", () => {
  const record = { orderNo: "A1", servicePics: "a" };
  storage.set(KEY, record);
  const old = { record, filledAt: Date.now() - DAY_MS };
  expect(filledForm("A1")).toEqual(old);
  expect(filledForm("B1")).toBeUndefined();
  forgetFilledForm("B1");
  keepFilledForm({ orderNo: "B1" });
  expect(filledForm("A1")).toEqual(old);
});
