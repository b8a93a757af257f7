import { expect, test } from "vitest";
import type { OrderDetailAnswer } from "@/apis/catalogue/ownOrders";
import type { OrderDetail } from "@/apis/records/order";
import { recordedPictures, recordedValues } from "./recordedWork";

const field = (name: string, title: string) => ({ [name]: { name, title, type: "" } });

const installFields = {
  pic: { ...field("before", "施工前"), ...field("after", "完工") },
  text: { ...field("sn", "序列号"), ...field("note", "备注") },
  more: field("sn", "产品码"),
};

/** Returns the title and value of everything that is shown. */
function shown(
  order: Partial<OrderDetail>,
  productCode?: string,
  fields: typeof installFields | [] = installFields,
) {
  const answer: OrderDetailAnswer = {
    orderDetail: { wmxOrderNo: "1", ...order },
    operates: {},
    installFields: fields,
  };
  return [
    ...recordedPictures(answer, productCode).map(({ title, pictures }) => [title, ...pictures]),
    ...recordedValues(answer, productCode).map(({ label, value }) => [label, value]),
  ];
}

const one = [{ productCode: "A" }];
const two = [...one, { productCode: "B" }];
const whole = { before: ["1.jpg"], after: {}, sn: ["SN1"], note: [""] };
const asWhole = [["施工前", "1.jpg"], ["完工"], ["产品码", "SN1"]];
const byProduct = {
  "A-before": ["a.jpg"],
  "A-sn": ["SNA"],
  "B-after": ["b.jpg"],
  "B-note-2": ["左开"],
  "B-1-sn": ["SNB1"],
};

test.each<[string, Partial<OrderDetail>, string | undefined, unknown[][]]>([
  ["an order with one product", { productInfo: one, servicePics: whole }, undefined, asWhole],
  ["one product that is chosen", { productInfo: one, servicePics: whole }, "A", asWhole],
  [
    "a measuring order for two locks, recorded once",
    { productInfo: two, category: "1", orderType: "2", servicePics: whole },
    "",
    asWhole,
  ],
  [
    "two products while none is chosen",
    { productInfo: two, servicePics: { ...whole, ...byProduct } },
    "",
    [],
  ],
  [
    "the first of two",
    { productInfo: two, servicePics: byProduct },
    "A",
    [
      ["施工前", "a.jpg"],
      ["产品码", "SNA"],
    ],
  ],
  [
    "the second of two",
    { productInfo: two, servicePics: byProduct },
    "B",
    [
      ["完工", "b.jpg"],
      ["备注", "左开"],
    ],
  ],
  [
    "a place whose name has a hyphen",
    {
      productInfo: [{ productCode: "主卧" }, { productCode: "主卧-飘窗" }],
      servicePics: { "主卧-sn": ["SN1"], "主卧-飘窗-before": ["b.jpg"] },
    },
    "主卧-飘窗",
    [["施工前", "b.jpg"]],
  ],
  ["an order without a record", { productInfo: one, servicePics: [] }, "", []],
])("shows the recorded work of %s", (_, order, productCode, expected) => {
  expect(shown(order, productCode)).toEqual(expected);
});

test("shows nothing without the form, which has the names of the fields", () => {
  expect(shown({ productInfo: one, servicePics: whole }, "", [])).toEqual([]);
});
