import { beforeEach, expect, test } from "vitest";
import { createApp } from "vue";
import { pageKey, sendAnswer, useAnswer } from "./hooks";
import { navigation, startPages, topEntry, type PageEntry } from "./stack";

const paths = ["form", "signature", "webPage"];
const open = (path: string) => () => navigation.navigateTo({ url: `/${path}` });
const front = () => topEntry() as PageEntry;
const sign = (handleUrl: string, page = front()) =>
  sendAnswer("resetCustomerSignature", { handleUrl, url: "" }, page);

/** A field of a form that is signed on another page. */
function signatureField(name?: string, page = front()) {
  const signatures: string[] = [];
  let ask = (_open: () => unknown) => {};
  const app = createApp({
    setup() {
      ask = useAnswer("resetCustomerSignature", ({ handleUrl }) => signatures.push(handleUrl), name);
      return () => "";
    },
  });
  app.provide(pageKey, page).mount(document.createElement("div"));
  return { signatures, ask, remove: () => app.unmount() };
}

beforeEach(() => {
  const pages = paths.map((path) => ({ path, title: "" }));
  startPages({ pages, tabs: [], loader: () => async () => ({ default: {} }) }, "/");
});

test("gives an answer only to the field that has asked for it, however many pages of the same kind are open", () => {
  const [first, second] = [signatureField("first"), signatureField("second")];
  first.ask(open("signature"));
  // The double tap opens nothing.
  second.ask(() => {});

  // Meanwhile a notification opens the same form for another order.
  open("form")();
  const other = signatureField("first");
  other.ask(open("signature"));
  sign("other customer");
  navigation.navigateBack({ delta: 2 });
  sign("first try");
  sign("second try");
  navigation.navigateBack();

  // A signature page that a notification has opened above the form.
  open("signature")();
  sign("nobody's");

  expect([first, second, other].map(({ signatures }) => signatures)).toEqual([
    ["first try", "second try"],
    [],
    ["other customer"],
  ]);
});

test("takes the answer of a page that has replaced the opened one", () => {
  const field = signatureField();
  field.ask(open("webPage"));
  navigation.redirectTo({ url: "/signature" });
  sign("customer");
  expect(field.signatures).toEqual(["customer"]);
});

test("keeps an answer until its field is there and the form is restored, and gives it once", () => {
  const form = front();
  const before = signatureField("signature");
  before.ask(open("signature"));
  before.remove();
  form.isRestoring = true;
  sign("customer");
  const fields = ["other", "signature"].map((name) => signatureField(name, form));
  expect(fields.map(({ signatures }) => signatures)).toEqual([[], []]);
  form.isRestoring = false;
  const late = signatureField("signature", form);
  expect([...fields, late].map(({ signatures }) => signatures)).toEqual([[], ["customer"], []]);
});
