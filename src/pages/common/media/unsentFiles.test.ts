import "fake-indexeddb/auto";
import { mount } from "@vue/test-utils";
import { expect, test, vi } from "vitest";
import { defineComponent, h, nextTick, ref } from "vue";
import { fileStore, phone } from "@/kit";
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
  return { isRowShown, form: mount(Form) };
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
