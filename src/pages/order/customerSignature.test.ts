import { expect, test, vi } from "vitest";
import { effectScope, nextTick, reactive, ref } from "vue";
import { noSignature, useCustomerSignature } from "./customerSignature";
import { visitOf } from "./visit";

const fake = vi.hoisted(() => ({ toast: vi.fn() }));
vi.mock("@/common/utils/messages", () => fake);

/** A form that a customer signs. The servers say that the order is at the visit `onServers`. */
function openForm() {
  const form = reactive({ stars: 1, signed: noSignature() });
  const visit = ref<string | undefined>("13:00");
  let onServers = "13:00";
  const isOpen = async () => ((visit.value = onServers), true);
  const signature = effectScope().run(() =>
    useCustomerSignature(form, "signed", () => form.stars, { visit, isOpen }),
  );
  if (!signature) throw new Error("There is no form.");
  const { signed } = signature;
  async function sign(key: string) {
    signed.value = { key, url: "" };
    await nextTick();
  }
  return { form, visit, sign, ...signature, moveVisit: (to: string) => (onServers = to) };
}

test("counts a signature only for the answers that the customer has signed", async () => {
  const { form, signed, outdated, sign } = openForm();
  await sign("one.png");
  form.stars = 5;
  expect([signed.value.key, outdated.value]).toEqual(["", expect.stringContaining("重新签名")]);
  // The engineer has only touched another star by mistake.
  form.stars = 1;
  expect([signed.value.key, outdated.value]).toEqual(["one.png", ""]);
  form.stars = 5;
  await sign("five.png");
  expect([signed.value.key, outdated.value]).toEqual(["five.png", ""]);
});

test("sends no signature for a visit that has begun since, and says why", async () => {
  const { signed, sign, maySend, moveVisit } = openForm();
  await sign("one.png");
  expect(await maySend()).toBe(true);
  moveVisit("17:00");
  expect(await maySend()).toBe(false);
  expect(fake.toast).toHaveBeenCalledExactlyOnceWith(expect.stringContaining("重新签名"));
  expect(signed.value.key).toBe("");
  await sign("two.png");
  expect(await maySend()).toBe(true);
});

test("connects a signature with the visit as soon as the order has been loaded", async () => {
  const { visit, signed, sign } = openForm();
  visit.value = undefined;
  await sign("one.png");
  expect(signed.value.key).toBe("one.png");
  visit.value = "13:00";
  await nextTick();
  visit.value = "17:00";
  expect(signed.value.key).toBe("");
});

const failed = (...times: string[]) =>
  Object.fromEntries(times.map((installFailedTime, code) => [code, { installFailedTime }]));

test.each([
  ["has another appointment on the same day", { appointTime: "2027-01-03 17:00-19:00" }, false],
  ["has ended without finishing the work", { failWorkInfo: failed("2027-01-03 14:10") }, false],
  ["sends an empty list of unfinished visits", { failWorkInfo: [] as never[] }, true],
])("recognises the visit of an order that %s", (_, change, isSame) => {
  const order = { appointTime: "2027-01-03 13:00-15:00" };
  expect(visitOf({ ...order, ...change }) === visitOf(order)).toBe(isSame);
});
