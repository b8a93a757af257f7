import { beforeEach, expect, test, vi } from "vitest";

const mocks = vi.hoisted(() => ({ getIndexMaskApi: vi.fn(), getAccountTipConfigs: vi.fn() }));
vi.mock("@/apis", () => ({ $apis: mocks }));

import { findIndexMask, findNewCategory, findUserProtocolHint, targetOf } from "./announcements";

beforeEach(() => vi.resetAllMocks());

test.each([
  [
    { page: "task", params: { type: "offer", routeName: "old" } },
    "task",
    { type: "offer", routeName: "task" },
  ],
  [{ page: "task", query: { gone: 1 }, params: null }, "task", { routeName: "task" }],
  [{ link: "https://web.qlvn.com/a" }, undefined, { routeName: undefined }],
])("the campaign %j opens %s with %j", (popup, pageName, query) => {
  const target = targetOf({ imgUrl: "a.png", ...popup } as Parameters<typeof targetOf>[0]);
  expect(target).toMatchObject({ pageName, query, ...("link" in popup && { link: popup.link }) });
});

test.each([
  [{}, undefined],
  [null, undefined],
  [[{ imgUrl: "" }], undefined],
  [{ 3: { imgUrl: "a.png" } }, { popups: [{ imgUrl: "a.png" }] }],
])("shows of the campaigns %j only %j", async (data, found) => {
  mocks.getIndexMaskApi.mockResolvedValue({ data });
  expect(await findIndexMask()).toEqual(found);
});

test.each([
  [{ agree: "1" }, false, undefined],
  [{ agree: 1, showNewCategory: "" }, false, undefined],
  [{ agree: "0", showNewCategory: "充电桩" }, true, "充电桩"],
  [[], true, undefined],
])(
  "with the account's tips %j, asks for the agreement: %s, and announces the category %s",
  async (data, agreement, cateName) => {
    mocks.getAccountTipConfigs.mockResolvedValue({ data });
    const [protocol, category] = await Promise.all([findUserProtocolHint(), findNewCategory()]);
    expect([protocol !== undefined, category?.cateName]).toEqual([agreement, cateName]);
    expect(mocks.getAccountTipConfigs).toHaveBeenCalledTimes(1);
  },
);
