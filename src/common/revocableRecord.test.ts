import { expect, test, vi } from "vitest";
import { useRevocableRecord } from "./revocableRecord";

vi.mock("@/kit", async () => ({
  ...(await import("@/kit/failure")),
  useOutdatedNotice: () => () => {},
}));
vi.mock("./utils/messages", () => ({}));

const refused = { success: false, msg: "订单已改派" };
const broken = { isNetworkFailure: true, errMsg: "request:fail" };

test.each([
  ["removes a record that the servers refuse to give out", refused, undefined],
  ["keeps the record after a network failure", broken, "order"],
])("%s", async (_title, reason, shown) => {
  const load = vi.fn().mockResolvedValueOnce("order").mockRejectedValueOnce(reason);
  const { record, failure, reload } = useRevocableRecord<string>(load);
  await reload();
  await reload();
  expect([record.value, failure.value]).toEqual([shown, reason]);
});

test("keeps the newest record when an older request is refused late", async () => {
  let refuse = (_reason: unknown) => {};
  const late = new Promise<string>((_resolve, reject) => (refuse = reject));
  const load = vi.fn().mockReturnValueOnce(late).mockResolvedValueOnce("order");
  const { record, reload } = useRevocableRecord<string>(load);
  const first = reload();
  await reload();
  refuse(refused);
  await first;
  expect(record.value).toBe("order");
});
