import { beforeEach, expect, test, vi } from "vitest";
import { isAsShown, rememberFigures, usePaging, useRecord } from "./loading";

const fake = vi.hoisted(() => ({
  toast: vi.fn(),
  show: [] as (() => unknown)[],
  /** The reason that the page shows for outdated data. */
  reason: undefined as string | undefined,
}));
vi.mock("@/kit", async () => ({
  ...(await import("@/kit/failure")),
  onShow: (hook: () => unknown) => fake.show.push(hook),
  withLoadingMask: (_title: string, work: () => unknown) => work(),
  useOutdatedNotice: () => (reason?: string) => (fake.reason = reason),
}));
vi.mock("./utils/messages", () => fake);

const broken = { isNetworkFailure: true, errMsg: "request:fail" };
const FAILED = "网络异常，请检查网络后重试";

beforeEach(() => {
  vi.resetAllMocks();
  vi.useFakeTimers();
  Object.assign(fake, { show: [], reason: undefined });
});

const showLater = async (ms: number) => {
  vi.advanceTimersByTime(ms);
  await Promise.all(fake.show.map((hook) => hook()));
};

test.each([
  ["unchanged", async () => ({ price: 270 }), true, undefined],
  ["changed", async () => ({ price: 120 }), false, "内容有变动，请核对后再提交"],
  ["unknown", () => Promise.reject(broken), false, "网络异常，请检查网络后重试"],
])(
  "stops an action unless the figures are still the same: they are %s",
  async (_, again, goesOn, message) => {
    const load = vi.fn<() => Promise<{ price: number }>>().mockResolvedValueOnce({ price: 270 });
    const order = useRecord(load);
    await order.reload();
    load.mockImplementation(again);
    expect(await isAsShown(order, ({ price }) => price)).toBe(goesOn);
    expect(fake.toast.mock.calls).toEqual(message ? [[message]] : []);
  },
);

test("compares with the figures of the question, although the page was reloaded while the question was open", async () => {
  const load = vi.fn(async () => 85).mockResolvedValueOnce(45);
  const bill = useRecord(load);
  await bill.reload();
  const areAsShown = rememberFigures(bill, (amount) => amount);
  await bill.reload();
  expect(await areAsShown()).toBe(false);
  expect(await isAsShown(bill, (amount) => amount)).toBe(true);
});

test("shows the newest answer, however late an older one arrives", async () => {
  const answers: ((city: string) => void)[] = [];
  const { record, reload } = useRecord(() => new Promise<string>((resolve) => answers.push(resolve)));
  const results = Promise.all([reload(), reload()]);
  answers[1]("杭州市");
  await vi.waitFor(() => expect(record.value).toBe("杭州市"));
  answers[0]("上海市");
  expect(await results).toEqual([true, true]);
  expect(record.value).toBe("杭州市");
});

test("keeps a record that cannot be reloaded, and marks it as outdated until a reload succeeds", async () => {
  const load = vi.fn<() => Promise<number>>().mockResolvedValue(2).mockResolvedValueOnce(1);
  load.mockResolvedValueOnce(1).mockRejectedValueOnce(broken);
  const { record, reload } = useRecord(load);
  await reload();
  await reload();
  expect(fake.reason).toBe(undefined);
  await reload();
  expect([record.value, fake.reason, fake.toast.mock.calls]).toEqual([1, FAILED, []]);
  await reload();
  expect([record.value, fake.reason]).toEqual([2, undefined]);
});

test("reloads all pages of an old list at once when it is shown again", async () => {
  let rows = [1, 2, 3, 4, 5];
  const load = vi.fn(async (page: number, _before: number[]) => rows.slice(page * 2 - 2, page * 2));
  const list = usePaging(load, { size: 2, staysFresh: true });
  await list.reload();
  await list.more();
  rows = [2, 3, 4, 5, 6];

  await showLater(30_000);
  expect(list.rows.value).toEqual([1, 2, 3, 4]);
  await showLater(31_000);
  expect([list.rows.value, list.status.value]).toEqual([[2, 3, 4, 5], "more"]);
  expect(load).toHaveBeenLastCalledWith(2, [2, 3]);
  await list.more();
  expect([list.rows.value, list.status.value]).toEqual([[2, 3, 4, 5, 6], "end"]);

  load.mockResolvedValueOnce([7, 8]).mockRejectedValueOnce(broken);
  await showLater(61_000);
  expect([list.rows.value, list.status.value, fake.reason]).toEqual([[2, 3, 4, 5, 6], "end", FAILED]);
});

test.each([
  ["all rows were loaded", 5, ["reload"], ["reload"], [1, 2], "end"],
  ["rows are missing", 2, ["reload"], ["reload"], [1, 2], "outdated"],
  ["a later page arrives", 2, ["reload", "more"], ["refresh", "more"], [1, 2, 1, 2, 1, 2], "more"],
] as const)(
  "keeps the rows of a list that cannot be reloaded, and marks it as outdated, if %s",
  async (_, size, first, then, rows, status) => {
    const load = vi.fn(async () => [1, 2]);
    const list = usePaging(load, { size });
    for (const step of first) await list[step]();
    load.mockRejectedValueOnce(broken);
    for (const step of then) await list[step]();
    expect([list.rows.value, list.status.value, fake.reason]).toEqual([rows, status, FAILED]);
  },
);

test("does not stay at loading if a refresh replaces the request for more rows and fails", async () => {
  const load = vi.fn(async (page: number) => [page, page]);
  const list = usePaging(load, { size: 2, staysFresh: true });
  await list.reload();
  await list.more();
  load.mockReturnValueOnce(new Promise(() => {})).mockRejectedValueOnce(broken);
  void list.more();
  await showLater(61_000);
  expect([list.rows.value, list.status.value]).toEqual([[1, 1, 2, 2], "more"]);
});
