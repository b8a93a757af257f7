import { beforeEach, expect, test } from "vitest";
import { effectScope, nextTick, reactive, ref } from "vue";
import { storage } from "@/kit";
import { $store } from "@/store";
import { forgetDraftsOfOthers, useDraft } from "./draft";

const inPhone = () => JSON.stringify(storage.keys().map((key) => storage.get(key)));
const signIn = (id: number) => $store.commit("SET_APPCOMMONCONFIG", { userInfo: { id } });

beforeEach(() => {
  storage.clear();
  signIn(7);
});

const empty = () => ({ remark: "", fee: "", pictures: [] as string[] });

/** A page with a form as it opens; what `entry` changes is the engineer's. It closes as by a killed app. */
async function visit<Form extends object>(values: Form, entry: Partial<Form> = {}, key = "repair/QL1") {
  const form = reactive(values);
  const scope = effectScope();
  const draft = scope.run(() => useDraft(key, form));
  const found = JSON.parse(JSON.stringify(form));
  Object.assign(form, entry);
  await nextTick();
  scope.stop();
  return { found, clear: () => draft?.clear() };
}

test("what was entered is there again, until it has been submitted", async () => {
  await visit(empty(), { remark: "锁舌卡住", pictures: ["a.jpg"] });
  const { found, clear } = await visit(empty());
  expect(found).toEqual({ remark: "锁舌卡住", fee: "", pictures: ["a.jpg"] });
  expect((await visit(empty(), {}, "repair/QL2")).found).toEqual(empty());
  clear();
  expect((await visit(empty())).found).toEqual(empty());
});

test("where the servers have something newer, that counts", async () => {
  await visit({ ...empty(), fee: "10.00" }, { remark: "锁舌卡住", fee: "20.00" });
  const { found } = await visit({ ...empty(), fee: "35.00" });
  expect(found).toMatchObject({ remark: "锁舌卡住", fee: "35.00" });
});

test("what he has taken out stays out", async () => {
  const rooms = () => ({ 客厅: "3.2", 书房: "1.8" });
  const form = reactive<Partial<ReturnType<typeof rooms>>>(rooms());
  const scope = effectScope();
  scope.run(() => useDraft("rooms/QL1", form));
  delete form.书房;
  await nextTick();
  scope.stop();
  expect((await visit(rooms(), {}, "rooms/QL1")).found).toEqual({ 客厅: "3.2" });
});

test("what a form loads is no entry of the engineer's", async () => {
  await visit(empty(), { remark: "锁舌卡住" });
  const form = reactive(empty());
  const isLoaded = ref(false);
  const scope = effectScope();
  scope.run(() => useDraft("repair/QL1", form, () => isLoaded.value));
  form.fee = "10.00";
  await nextTick();
  isLoaded.value = true;
  await nextTick();
  expect(form).toMatchObject({ remark: "锁舌卡住", fee: "10.00" });
  scope.stop();
  expect((await visit(empty())).found.fee).toBe("");
});

test("another engineer finds nothing, on the screen or in the phone; the same one comes back to his own", async () => {
  await visit(empty(), { remark: "锁舌卡住" });
  forgetDraftsOfOthers();
  $store.commit("SET_LOGOUT");
  await nextTick();
  signIn(7);
  await nextTick();
  expect((await visit(empty())).found.remark).toBe("锁舌卡住");
  signIn(70);
  expect((await visit(empty())).found).toEqual(empty());
  expect(inPhone()).not.toContain("锁舌卡住");
});

test("secrets are never kept, and of many drafts only the newest", async () => {
  const secret = { vcode: "8841", account: { name: "李", password: "8841" } };
  await visit({ vcode: "", account: {} }, secret);
  expect(inPhone()).toContain("李");
  expect(inPhone()).not.toContain("8841");

  for (let order = 0; order < 40; order += 1) await visit(empty(), { remark: "x" }, `fee/${order}`);
  expect(storage.keys().filter((key) => key.startsWith("draft/"))).toHaveLength(30);
  expect((await visit(empty(), {}, "fee/39")).found.remark).toBe("x");
});
