import { beforeEach, expect, it, onTestFinished, vi } from "vitest";
import type { Order, OrderDetail } from "@/apis/records/order";
import { $store } from "@/store";
import { askForOrder, askForOrders, cacheOrders, knownOrder } from "./orderCache";
import { cachedList, fetchAndCache, markRequest } from "./orderListCache";

const { getOrderDetail, getOrderList } = vi.hoisted(() => ({
  getOrderDetail: vi.fn(),
  getOrderList: vi.fn(),
}));
vi.mock("@/apis", () => ({ $apis: { getOrderDetail, getOrderList } }));

const orderNo = "A1";
const row = (more: Partial<Order>): Order => ({ orderNo, operates: { call: "联系客户" }, ...more });
const HOUR = 3600_000;
const mockDetail = (more: Partial<OrderDetail>) =>
  getOrderDetail.mockResolvedValue({ data: { orderDetail: { wmxOrderNo: orderNo, ...more }, operates: {} } });

beforeEach(() => {
  $store.commit("SET_TOKEN", String(Math.random()));
  getOrderDetail.mockRejectedValue({ isNetworkFailure: true });
});

it("returns an order from a list if there is no connection, with the time that is left by now", async () => {
  cacheOrders([row({ customerName: "李女士", nextOpLeftTime: "100" })], { at: Date.now() - 40_000 });
  const order = await askForOrder(orderNo);
  expect(order).toMatchObject({ isFresh: false, answer: { operates: { call: "联系客户" } } });
  expect(order.answer.orderDetail).toMatchObject({ customerName: "李女士", nextOpLeftTime: 60 });
});

it("keeps details that only the order's page loaded when a newer list updates the order", async () => {
  mockDetail({ status: "0", customerPhone: "170", timeAxisInfo: {} });
  const before = markRequest();
  await askForOrder(orderNo);
  cacheOrders([row({ status: "3" })], before);
  expect(knownOrder(orderNo)?.answer.orderDetail.status).toBe("0");
  cacheOrders([row({ status: "5" })], markRequest());
  expect(knownOrder(orderNo)?.answer.orderDetail).toMatchObject({
    status: "5",
    customerPhone: "170",
    timeAxisInfo: undefined,
  });
});

it("gives the next engineer no order that the last one had asked for", async () => {
  let answer = (_: unknown) => {};
  getOrderDetail.mockImplementation(() => new Promise((resolve) => (answer = resolve)));
  const asked = [askForOrder(orderNo), askForOrders(async () => [row({})])];
  $store.commit("SET_TOKEN", "of the next engineer");
  answer({ data: { orderDetail: { wmxOrderNo: orderNo, customerPhone: "170" } } });
  await Promise.all(asked);
  expect(knownOrder(orderNo)).toBeUndefined();
});

it("shows the answer to the newest request, also if the phone's clock was set back before", async () => {
  vi.useFakeTimers({ toFake: ["Date"] });
  onTestFinished(() => void vi.useRealTimers());
  $store.commit("SET_APPCOMMONCONFIG", { userInfo: { id: 1 } });
  const answers: ((status: string) => void)[] = [];
  getOrderDetail.mockImplementation(
    () =>
      new Promise((resolve) =>
        answers.push((status) => resolve({ data: { orderDetail: { wmxOrderNo: orderNo, status } } })),
      ),
  );
  const requests = ["0", "5"].map((status) => {
    const list = fetchAndCache("todo", () => new Promise((resolve) => answers.push(resolve)));
    const order = askForOrder(orderNo);
    vi.setSystemTime(Date.now() - HOUR);
    const [answerList, answerOrder] = answers.splice(0);
    return async () => {
      answerList?.(status);
      answerOrder?.(status);
      await Promise.all([list, order]);
    };
  });
  for (const answer of requests.reverse()) await answer();
  expect(cachedList("todo")?.answer).toBe("5");
  expect(knownOrder(orderNo)?.answer.orderDetail.status).toBe("5");
});

it("replaces a list that was stored before an app restart, when the clock was ahead", async () => {
  $store.commit("SET_APPCOMMONCONFIG", { userInfo: { id: 1 } });
  await fetchAndCache("todo", async () => "old");
  const [key = ""] = Object.keys($store.state.orderLists);
  $store.commit("SET_ORDER_LISTS", { [key]: { answer: "old", at: Date.now() + HOUR, count: 1000 } });
  await fetchAndCache("todo", async () => "new");
  expect(cachedList("todo")?.answer).toBe("new");
});

it.each([
  ["deletes it, also from the stored lists, if the lists of the servers no longer contain it", [], true],
  ["keeps it if the lists still contain it", [row({})], false],
  ["keeps it if the lists could not be loaded", undefined, false],
])("passes on the refusal of an order, and %s", async (_, listed, isForgotten) => {
  const other = row({ orderNo: "B2" });
  cacheOrders([row({}), other], markRequest());
  const todo = (orders: Order[]) => ({ todo: { at: 1, answer: { orders, periods: [] } } });
  $store.commit("SET_ORDER_LISTS", todo([row({}), other]));
  const refusal = { success: false, msg: "订单已改派" };
  getOrderDetail.mockRejectedValue(refusal);
  getOrderList.mockImplementation(async () => {
    if (!listed) throw refusal;
    return { data: listed };
  });
  await expect(askForOrder(orderNo)).rejects.toBe(refusal);
  expect(knownOrder(orderNo) === undefined).toBe(isForgotten);
  expect($store.state.orderLists).toEqual(todo(isForgotten ? [other] : [row({}), other]));
});

it("deletes all orders when the session ends", () => {
  cacheOrders([row({})], markRequest());
  $store.commit("SET_LOGOUT");
  expect(knownOrder(orderNo)).toBeUndefined();
});
