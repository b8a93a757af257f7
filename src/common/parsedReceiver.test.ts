import { expect, test } from "vitest";
import { parsedReceiver } from "./parsedReceiver";

const region = { province: "浙江省", city: "杭州市", district: "西湖区" };

test.each([
  [
    "everything",
    { name: "李明", phone: "13900001111", address_components: { ...region, address: "文三路1号" } },
    { name: "李明", mobile: "13900001111", city: "浙江省杭州市西湖区", address: "文三路1号" },
  ],
  ["only a name", { name: "王芳" }, { name: "王芳", mobile: "", city: "", address: "" }],
  ["nothing", { name: "", phone: "" }, undefined],
  ["no answer", null, undefined],
])("fills in the whole receiver from a text with %s", (_, result, receiver) => {
  expect(parsedReceiver(result as Parameters<typeof parsedReceiver>[0])).toEqual(receiver);
});
