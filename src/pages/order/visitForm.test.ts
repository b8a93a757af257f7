import "fake-indexeddb/auto";
import { mount } from "@vue/test-utils";
import { expect, test, vi } from "vitest";
import { defineComponent, reactive } from "vue";
import type { OrderWork } from "@/apis/records/order";
import { keptRecords, showAgain } from "@/kit";
import { pageKey } from "@/kit/pages/hooks";
import { startPages, topEntry } from "@/kit/pages/stack";
import { $store } from "@/store";
import { isOfEarlierVisit, useVisitForm } from "./visitForm";

const HOUR_MS = 60 * 60 * 1000;
const NOW = Date.parse("2027-01-03T14:00:00+08:00");
const fake = vi.hoisted(() => ({ order: {} as OrderWork | undefined }));

vi.mock("@/apis", () => ({
  $apis: {
    getOrderDetail: async () =>
      fake.order ? { data: { orderDetail: fake.order } } : Promise.reject({ isNetworkFailure: true }),
  },
}));
vi.mock("@/common/utils/clock", async (original) => ({
  ...(await original<object>()),
  serverNow: () => new Date(NOW),
}));

const failedAt = (...times: (string | undefined)[]): OrderWork => ({
  failWorkInfo: Object.fromEntries(times.map((installFailedTime, code) => [code, { installFailedTime }])),
});

test.each<[string, number, OrderWork | undefined, boolean | undefined]>([
  ["an hour ago, without an unfinished visit", 1, { failWorkInfo: [] }, false],
  ["an hour ago, and the order can't be loaded", 1, undefined, undefined],
  ["13 hours ago", 13, {}, true],
  ["before an unfinished visit ended", 3, failedAt("2027-01-03 12:00"), true],
  ["before the second product's visit ended", 3, failedAt(undefined, "2027-01-03 12:00:10"), true],
  ["after the last unfinished visit", 1, failedAt("2027-01-03 12:00:10", "2026-12-30 09:00"), false],
  ["an hour ago, and the servers send no readable time", 1, failedAt("昨天下午"), false],
])("knows whether entries belong to an earlier visit: begun %s", async (_, hoursAgo, order, isEarlier) => {
  fake.order = order;
  const answer = isOfEarlierVisit("QL1", NOW - hoursAgo * HOUR_MS);
  expect(await answer.catch(() => undefined)).toBe(isEarlier);
});

test("asks once about entries of an earlier visit, and deletes only what the customer signed at that visit", async () => {
  $store.commit("SET_APPCOMMONCONFIG", { userInfo: { id: 7 } });
  const changes = { remark: { from: '""', to: '"很准时"' }, signed: { from: '""', to: '"old.png"' } };
  await keptRecords.put("7/draft/receipt/QL1", { at: NOW, begun: NOW - 13 * HOUR_MS, changes });
  startPages(
    { pages: [{ path: "receipt", title: "" }], tabs: [], loader: () => async () => ({ default: {} }) },
    "/",
  );
  const page = topEntry();
  if (!page) throw new Error("No page is open.");
  page.mounted = true;
  const form = reactive({ remark: "", signed: "" });
  const Receipt = defineComponent(() => {
    useVisitForm("receipt", "QL1", form, () => []);
    return () => undefined;
  });
  mount(Receipt, { global: { provide: { [pageKey as symbol]: page } } });
  await vi.waitUntil(() => page.dialogs.length);
  expect(form).toEqual({ remark: "很准时", signed: "" });

  // The engineer goes back from the question, and the customer signs again.
  page.dialogs[0]?.settle();
  await vi.waitUntil(() => !page.dialogs.length);
  form.signed = "new.png";
  showAgain();
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(page.dialogs).toEqual([]);
  expect(form).toEqual({ remark: "很准时", signed: "new.png" });
});
