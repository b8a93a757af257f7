import { afterEach, expect, test } from "vitest";
import { CODE_LOST } from "../failure";
import { messages } from "../messages";
import { askOnTop } from "./dialogs";
import { startPages, topEntry } from "./stack";

const Question = { props: ["show", "title", "isRight"] };
const code = async () => ({ default: Question });
const dialogs = () => topEntry()?.dialogs ?? [];

afterEach(() => dialogs().forEach((dialog) => dialog.settle()));

test("offers once to reload the app when the code of dialogs cannot be loaded", async () => {
  const lost = () => askOnTop(Promise.reject<{ default: object }>(new TypeError("Failed to fetch")));
  const asked = await Promise.allSettled([lost(), lost()]);
  expect(asked.map((one) => one.status === "rejected" && one.reason.errMsg)).toEqual([CODE_LOST, CODE_LOST]);
  expect(messages.modals.map(({ confirmText }) => confirmText)).toEqual(["重新加载"]);
});

test("opens a dialog once however often it is tapped, but also another question, and the same one after its answer", async () => {
  startPages({ pages: [{ path: "hall", title: "" }], tabs: [], loader: () => code }, "/");
  const ask = (title: string) => askOnTop(code(), { title, isRight: () => true });
  const shown = () =>
    dialogs().flatMap(({ show, props }) => (show ? [(props as { title: string }).title] : []));

  const answers = [ask("急单"), ask("急单"), ask("保险单")];
  expect(await answers[1]).toBeUndefined();
  expect(shown()).toEqual(["急单", "保险单"]);

  dialogs()[0].settle("confirm");
  expect(await answers[0]).toBe("confirm");
  void ask("急单");
  await expect.poll(shown).toEqual(["保险单", "急单"]);
});
