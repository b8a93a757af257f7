import "fake-indexeddb/auto";
import { beforeEach, expect, test, vi } from "vitest";
import { effectScope, nextTick, reactive, ref, watch } from "vue";
import { keptRecords } from "@/kit";
import { setClock } from "@/common/utils/clock";
import { $store } from "@/store";
import { useDraft } from "./draft";
import { forgetFormsOfOthers } from "./forgetFormsOfOthers";

const DAY_MS = 24 * 60 * 60 * 1000;

/** Returns everything that is stored on the phone. */
async function inPhone() {
  const keys = await keptRecords.keys();
  return JSON.stringify(await Promise.all(keys.map(keptRecords.get)));
}
const signIn = (id: number) => $store.commit("SET_APPCOMMONCONFIG", { userInfo: { id } });

beforeEach(async () => {
  for (const key of await keptRecords.keys()) await keptRecords.remove(key);
  signIn(7);
  // The servers' clock is known as soon as they have answered.
  setClock();
});

const empty = () => ({ remark: "", fee: "", pictures: [] as string[] });

interface Visit<Form> {
  /** What the engineer enters. */
  entry?: Partial<Form>;
  key?: string;
  secrets?: string[];
}

/**
 * Opens a page with a form, enters something, and closes the page as an app restart does. Returns what the form
 * contained when it opened.
 */
async function visit<Form extends object>(
  values: Form,
  { entry, key = "repair/QL1", secrets }: Visit<Form> = {},
) {
  const form = reactive(values);
  const scope = effectScope();
  const draft = scope.run(() => useDraft(key, form, { secrets }));
  await vi.waitUntil(() => draft?.isRestored.value);
  const found = JSON.parse(JSON.stringify(form));
  Object.assign(form, entry);
  await nextTick();
  await draft?.save();
  scope.stop();
  return { found, clear: () => draft?.clear() };
}

test("restores what was entered until it has been submitted", async () => {
  const entry = { remark: "锁舌卡住", pictures: ["a.jpg"] };
  await visit(empty(), { entry });
  const { found, clear } = await visit(empty());
  expect(found).toEqual({ ...empty(), ...entry });
  expect((await visit(empty(), { key: "repair/QL2" })).found).toEqual(empty());
  await clear();
  expect((await visit(empty())).found).toEqual(empty());
});

test("keeps entries until the app is closed if the phone's storage is full", async () => {
  const put = vi.spyOn(IDBObjectStore.prototype, "put").mockImplementation(() => {
    throw new DOMException("", "QuotaExceededError");
  });
  await visit(empty(), { entry: { remark: "锁舌卡住" } });
  const { found, clear } = await visit(empty());
  expect(found.remark).toBe("锁舌卡住");
  await clear();
  expect((await visit(empty())).found).toEqual(empty());
  put.mockRestore();
});

test("prefers a value that has changed on the servers since it was edited", async () => {
  await visit({ ...empty(), fee: "10.00" }, { entry: { remark: "锁舌卡住", fee: "20.00" } });
  const { found } = await visit({ ...empty(), fee: "35.00" });
  expect(found).toMatchObject({ remark: "锁舌卡住", fee: "35.00" });
});

test("does not restore a field that the engineer has removed", async () => {
  const rooms = () => ({ 客厅: "3.2", 书房: "1.8" });
  await visit<Partial<ReturnType<typeof rooms>>>(rooms(), { entry: { 书房: undefined } });
  expect((await visit(rooms())).found).toEqual({ 客厅: "3.2" });
});

test("does not store what the form has loaded as an entry", async () => {
  await visit(empty(), { entry: { remark: "锁舌卡住" } });
  const form = reactive(empty());
  const isLoaded = ref(false);
  const scope = effectScope();
  const draft = scope.run(() => useDraft("repair/QL1", form, { isLoaded: () => isLoaded.value }));
  form.fee = "10.00";
  await nextTick();
  isLoaded.value = true;
  await vi.waitUntil(() => draft?.isRestored.value);
  expect(form).toMatchObject({ remark: "锁舌卡住", fee: "10.00" });
  scope.stop();
  expect((await visit(empty())).found.fee).toBe("");
});

/** A page with a form that stays open. */
async function openPage(key = "repair/QL1", values = empty()) {
  const form = reactive(values);
  const scope = effectScope();
  const endedElsewhere = vi.fn();
  const draft = scope.run(() => useDraft(key, form, { endedElsewhere }));
  if (!draft) throw new Error("The page is closed.");
  await draft.restored;
  return { form, draft, endedElsewhere, close: () => scope.stop() };
}

test("shares the entries of a page that is open twice, and loses none when one of them closes", async () => {
  const lower = await openPage();
  lower.form.remark = "锁舌卡住";
  await lower.draft.save();
  const upper = await openPage();
  const other = await openPage("repair/QL2");
  expect(upper.form.remark).toBe("锁舌卡住");
  upper.form.pictures.push("a.jpg");
  await nextTick();
  lower.form.fee = "20.00";
  await nextTick();
  upper.close();
  const entered = { remark: "锁舌卡住", fee: "20.00", pictures: ["a.jpg"] };
  expect([lower.form, other.form]).toEqual([entered, empty()]);
  lower.close();
  other.close();
  expect((await visit(empty())).found).toEqual(entered);
});

test("two open pages that work out different values don't change each other for ever", async () => {
  const pages = [await openPage(), await openPage()];
  let changes = 0;
  pages.forEach(({ form }, index) =>
    watch(form, () => {
      changes += 1;
      form.fee = String(index);
    }),
  );
  pages[0].form.remark = "锁舌卡住";
  for (let flush = 0; flush < 20; flush += 1) await nextTick();
  expect(changes).toBeLessThan(10);
  expect(pages.map(({ form }) => form.remark)).toEqual(["锁舌卡住", "锁舌卡住"]);
  pages.forEach(({ close }) => close());
});

test("a form that was submitted on one page has ended on all, and does not come back", async () => {
  const lower = await openPage();
  const upper = await openPage();
  upper.form.remark = "锁舌卡住";
  await upper.draft.clear();
  expect([lower, upper].map(({ endedElsewhere }) => endedElsewhere.mock.calls.length)).toEqual([1, 0]);
  upper.close();
  expect((await visit(empty())).found).toEqual(empty());

  // The lower page is still open. It must not take the same entries in the next form for those that were submitted.
  await visit(empty(), { entry: { remark: "锁舌卡住" } });
  lower.close();
  expect((await visit(empty())).found.remark).toBe("锁舌卡住");
});

test("restores drafts for the same engineer and deletes them when another signs in", async () => {
  await visit(empty(), { entry: { remark: "锁舌卡住" } });
  forgetFormsOfOthers();
  $store.commit("SET_LOGOUT");
  await nextTick();
  signIn(7);
  await nextTick();
  expect((await visit(empty())).found.remark).toBe("锁舌卡住");
  signIn(70);
  expect((await visit(empty())).found).toEqual(empty());
  await vi.waitUntil(async () => !(await inPhone()).includes("锁舌卡住"));
});

test("deletes drafts with identity papers after a day and when the engineer signs out", async () => {
  const papers = { key: "personal/identityVerify", entry: { remark: "330106198503120017" } };
  await visit(empty(), papers);
  forgetFormsOfOthers();
  expect((await visit(empty(), { key: papers.key })).found.remark).toBe(papers.entry.remark);
  $store.commit("SET_LOGOUT");
  await vi.waitUntil(async () => !(await inPhone()).includes(papers.entry.remark));

  signIn(7);
  await visit(empty(), papers);
  await visit(empty(), { entry: { remark: "锁舌卡住" } });
  vi.spyOn(Date, "now").mockReturnValue(Date.now() + 25 * 60 * 60 * 1000);
  forgetFormsOfOthers();
  await vi.waitUntil(async () => !(await inPhone()).includes(papers.entry.remark));
  expect(await inPhone()).toContain("锁舌卡住");
  vi.restoreAllMocks();
});

test("never stores secret fields, and deletes drafts after 60 days", async () => {
  const entry = { name: "李", vcode: "X8841" };
  await visit({ name: "", vcode: "" }, { entry, secrets: ["vcode"] });
  expect(await inPhone()).toContain("李");
  expect(await inPhone()).not.toContain("X8841");

  const now = Date.now();
  vi.spyOn(Date, "now").mockReturnValue(now + 61 * DAY_MS);
  // The phone's clock is wrong: by that of the servers, the draft is new.
  setClock({ date: new Date(now).toUTCString() });
  forgetFormsOfOthers();
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(await inPhone()).toContain("李");
  setClock({ date: new Date(now + 61 * DAY_MS).toUTCString() });
  await visit(empty(), { entry: { remark: "新" }, key: "fee/QL1" });
  forgetFormsOfOthers();
  await vi.waitUntil(async () => !(await inPhone()).includes("李"));
  expect(await inPhone()).toContain("新");
  vi.restoreAllMocks();
  setClock({ date: new Date().toUTCString() });
});
