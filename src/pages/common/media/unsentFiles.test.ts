import "fake-indexeddb/auto";
import { mount } from "@vue/test-utils";
import { expect, test, vi } from "vitest";
import { defineComponent, h, nextTick, ref } from "vue";
import { fileStore, phone } from "@/kit";
import { provideUploadField, persistUploads, useUnsentFiles } from "./unsentFiles";

/** What the field of the one row holds that has not been sent. */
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

const comesBack = () => vi.waitUntil(() => uploads.value.length === 1);

test("a photo that was not sent comes back with its row, and with its form, until it is sent", async () => {
  const { isRowShown, form } = openForm();
  uploads.value.push(phone.files.keep(new Blob(["photo"])));
  await nextTick();
  isRowShown.value = false;
  await nextTick();
  isRowShown.value = true;
  await nextTick();
  await comesBack();
  form.unmount();

  openForm();
  await comesBack();
  expect(await fileStore.keys()).toHaveLength(1);
  uploads.value = [];
  await vi.waitUntil(async () => !(await fileStore.keys()).length);
});
