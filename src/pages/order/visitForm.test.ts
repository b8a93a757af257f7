import { expect, test, vi } from "vitest";
import type { OrderWork } from "@/apis/records/order";
import { isOfEarlierVisit } from "./visitForm";

const HOUR_MS = 60 * 60 * 1000;
const NOW = Date.parse("2027-01-03T14:00:00+08:00");
const fake = vi.hoisted(() => ({ order: {} as OrderWork | undefined }));

vi.mock("./orderCache", () => ({
  askForOrder: async () =>
    fake.order ? { answer: { orderDetail: fake.order } } : Promise.reject({ isNetworkFailure: true }),
}));
vi.mock("@/common/utils/clock", async (original) => ({
  ...(await original<object>()),
  serverNow: () => new Date(NOW),
}));

const failedAt = (...times: (string | undefined)[]): OrderWork => ({
  failWorkInfo: Object.fromEntries(times.map((installFailedTime, code) => [code, { installFailedTime }])),
});

test.each<[string, number, OrderWork | undefined, boolean]>([
  ["an hour ago, without an unfinished visit", 1, { failWorkInfo: [] }, false],
  ["an hour ago, and the order can't be loaded", 1, undefined, false],
  ["13 hours ago", 13, {}, true],
  ["before an unfinished visit ended", 3, failedAt("2027-01-03 12:00"), true],
  ["before the second product's visit ended", 3, failedAt(undefined, "2027-01-03 12:00:10"), true],
  ["after the last unfinished visit", 1, failedAt("2027-01-03 12:00:10", "2026-12-30 09:00"), false],
  ["an hour ago, and the servers send no readable time", 1, failedAt("昨天下午"), false],
])("knows whether entries belong to an earlier visit: begun %s", async (_, hoursAgo, order, isEarlier) => {
  fake.order = order;
  expect(await isOfEarlierVisit("QL1", NOW - hoursAgo * HOUR_MS)).toBe(isEarlier);
});
