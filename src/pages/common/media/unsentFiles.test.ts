import "fake-indexeddb/auto";
import { mount } from "@vue/test-utils";
import { expect, test, vi } from "vitest";
import { defineComponent, h, nextTick, ref } from "vue";
import { fileStore, phone } from "@/kit";
import { pageKey } from "@/kit/pages/hooks";
import type { PageEntry } from "@/kit/pages/stack";
import { provideUploadField, persistUploads, useUnsentFiles } from "./unsentFiles";

/** The unsent uploads of the field in the form's only row. */
let uploads = ref<{ path: string }[]>([]);

const Field = defineComponent(() => {
  const own = (uploads = ref<{ path: string }[]>([]));
  persistUploads(own, (files) => own.value.push(...files));
  return () => h("i");
});
const Row = defineComponent(() => {
  provideUploadField(() => "proof");
  return () => h(Field);
});

function openForm() {
  const isRowShown = ref(true);
  const Form = defineComponent(() => {
    useUnsentFiles("fee/QL1");
    return () => isRowShown.value && h(Row);
  });
  const hooks: PageEntry["hooks"] = new Map();
  const form = mount(Form, { global: { provide: { [pageKey as symbol]: { hooks } } } });
  return { isRowShown, form, uploads, show: () => hooks.get("show")?.forEach((hook) => hook()) };
}

const isRestored = () => vi.waitUntil(() => uploads.value.length === 1);

test("restores an unsent photo when its row or its form is shown again, until it has been sent", async () => {
  const { isRowShown, form } = openForm();
  uploads.value.push(phone.files.keep(new Blob(["photo"])));
  await nextTick();
  isRowShown.value = false;
  await nextTick();
  isRowShown.value = true;
  await nextTick();
  await isRestored();
  form.unmount();

  openForm();
  await isRestored();
  expect(await fileStore.keys()).toHaveLength(1);
  uploads.value = [];
  await vi.waitUntil(async () => !(await fileStore.keys()).length);
});

test("hands an unsent photo to the page in front, and back when that page closes", async () => {
  const lower = openForm();
  lower.uploads.value.push(phone.files.keep(new Blob(["photo"])));
  await nextTick();
  const upper = openForm();
  await vi.waitUntil(() => upper.uploads.value.length === 1);
  expect(lower.uploads.value).toEqual([]);
  upper.form.unmount();
  lower.show();
  await vi.waitUntil(() => lower.uploads.value.length === 1);
  lower.uploads.value = [];
  await vi.waitUntil(async () => !(await fileStore.keys()).length);
  lower.form.unmount();
});
