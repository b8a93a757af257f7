import type { OrderDetailAnswer } from "@/apis/catalogue/ownOrders";
import type { OrderDetail, OrderProduct, OrderWork } from "@/apis/records/order";
import { listOf } from "@/apis/serverList";
import { codeOfRow, NO_CODE, rowOf } from "./orderVerification/form";

interface RecordedPictures {
  title: string;
  pictures: string[];
  /** Small versions of the same pictures; empty if the servers have none. */
  thumbnails: string[];
}

export const codeOfProduct = ({ productCode }: OrderProduct) => productCode || NO_CODE;

/** Returns whether there is one record for all products. A door is measured once for all its locks. */
const isOneRecord = ({ productInfo, category, orderType }: OrderDetail) =>
  listOf(productInfo).length === 1 || (Number(category) === 1 && Number(orderType) === 2);

/** Returns the recorded values by field name. Fields without an answer are missing. */
function valuesByField(order: OrderDetail, record: OrderWork["servicePics"], productCode: string) {
  const lists = Object.entries(record ?? {}).map(([key, values]) => ({
    key,
    values: listOf<string>(values),
  }));
  const codes = listOf(order.productInfo).map(codeOfProduct);
  const ofProduct = lists.flatMap(({ key, values }) => {
    if (codeOfRow(key, codes) !== productCode) return [];
    const [field = ""] = key.slice(rowOf(productCode, "").length).split("-");
    return { key: field, values };
  });
  const all = [...(isOneRecord(order) ? lists : []), ...ofProduct];
  return new Map(all.map(({ key, values }) => [key, values]));
}

const groupsOf = ({ installFields }: OrderDetailAnswer) =>
  Array.isArray(installFields) ? {} : (installFields ?? {});

/** Returns the pictures of the finished work in the order of the form; without a product, those of the whole order. */
export function recordedPictures(answer: OrderDetailAnswer, productCode = ""): RecordedPictures[] {
  const { orderDetail: order } = answer;
  const pictures = valuesByField(order, order.servicePics, productCode);
  const thumbnails = valuesByField(order, order.thumbnailServicePics, productCode);
  return Object.entries(groupsOf(answer).pic ?? {})
    .filter(([field]) => pictures.has(field))
    .map(([field, { title }]) => ({
      title,
      pictures: pictures.get(field) ?? [],
      thumbnails: thumbnails.get(field) ?? [],
    }));
}

/** Returns the recorded answers about the finished work that are not pictures. */
export function recordedValues(answer: OrderDetailAnswer, productCode = "") {
  const values = valuesByField(answer.orderDetail, answer.orderDetail.servicePics, productCode);
  const { pic: _, ...others } = groupsOf(answer);
  // A field that is in two groups keeps its first place and takes its last title.
  return Object.entries(Object.assign({}, ...Object.values(others)) as NonNullable<(typeof others)[string]>)
    .map(([field, { title }]) => ({ label: title, value: values.get(field)?.[0] }))
    .filter(({ value }) => value);
}
