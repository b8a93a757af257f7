import { mount } from "@vue/test-utils";
import { expect, test } from "vitest";
import { defineComponent, nextTick } from "vue";
import { pageKey } from "@/kit/pages/hooks";
import ChoiceInput from "./ChoiceInput.vue";
import type { Key, Options } from "./options";

const banks = { alipay: "支付宝", bank: "银行卡" };

test.each<[string, Key | Key[], Options | undefined, Key | Key[]]>([
  ["drops a choice that is no longer offered", "wechat", banks, ""],
  ["drops a choice if there are no options", "alipay", [], ""],
  ["drops only those of several choices that are no longer offered", ["wechat", "bank"], banks, ["bank"]],
  ["keeps a choice whose key the servers now send as a number", "2", [{ key: 2, name: "窗帘" }], "2"],
])("%s once the options have loaded", async (_, saved, options, kept) => {
  const Form = defineComponent({
    components: { ChoiceInput },
    data: () => ({ choice: saved, options: undefined as Options | undefined }),
    template: `<ChoiceInput v-model="choice" :options="options" />`,
  });
  const form = mount(Form, {
    global: { provide: { [pageKey as symbol]: { key: 1, options: {}, hooks: new Map() } } },
  });
  expect(form.vm.choice).toEqual(saved);
  form.vm.options = options;
  await nextTick();
  expect(form.vm.choice).toEqual(kept);
});
