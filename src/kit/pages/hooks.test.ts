import { beforeEach, expect, test } from "vitest";
import { events } from "../events";
import { useAnswer } from "./hooks";
import { navigation, startPages, topEntry, type PageEntry } from "./stack";

const paths = ["form", "signature", "webPage"];
const open = (path: string) => () => navigation.navigateTo({ url: `/${path}` });
const front = () => topEntry() as PageEntry;
const sign = (handleUrl: string) => events.emit("resetCustomerSignature", { handleUrl, url: "" }, front());

/** A field of a form that is signed on another page. */
function signatureField() {
  const signatures: string[] = [];
  const ask = useAnswer("resetCustomerSignature", ({ handleUrl }) => signatures.push(handleUrl));
  return { signatures, ask };
}

beforeEach(() => {
  const pages = paths.map((path) => ({ path, title: "" }));
  startPages({ pages, tabs: [], loader: () => async () => ({ default: {} }) }, "/");
});

test("gives an answer only to the field that has asked for it, however many pages of the same kind are open", () => {
  const [first, second] = [signatureField(), signatureField()];
  first.ask(open("signature"));
  // The double tap opens nothing.
  second.ask(() => {});

  // Meanwhile a notification opens the same form for another order.
  open("form")();
  const other = signatureField();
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
