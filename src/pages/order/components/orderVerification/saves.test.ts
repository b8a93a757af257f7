import { expect, test, vi } from "vitest";
import type { SavedAnswers } from "@/apis/catalogue";
import { emptyForm, emptyWork, type Work } from "./form";
import { takeSaved, type Heard } from "./saves";

vi.mock("@/apis", () => ({ $apis: {} }));
vi.mock("@/store", () => ({ $store: { state: { appCommonConfig: {} } } }));

const address = (key: string) => `https://store.com/${key}`;
const saved = (...keys: string[]): SavedAnswers => ({ door: keys.map(address) });
const entered = (...keys: string[]): Partial<Work> => ({ answers: { door: keys.map(address) } });
const heardOf = (...states: string[][]): Heard => ({ door: states.map((keys) => JSON.stringify(keys)) });

/** What stands in the form, and what would if the engineer preferred the servers' answers. */
test.each<[string, SavedAnswers, Partial<Work>, Heard, string[], string[] | undefined]>([
  ["an empty form takes what was saved", saved("1"), {}, {}, ["1"], undefined],
  [
    "what was entered since the last load stays",
    saved("1"),
    entered("1", "2"),
    heardOf(["1"]),
    ["1", "2"],
    undefined,
  ],
  [
    "so does what was entered since the last save",
    saved("2"),
    entered("3"),
    heardOf(["1"], ["2"]),
    ["3"],
    undefined,
  ],
  ["a picture that was removed does not come back", saved("1"), {}, heardOf(["1"]), [], undefined],
  ["what another phone has saved is asked about", saved("9"), entered("1"), heardOf(["1"]), ["1"], ["9"]],
])("%s", (_, installPics, work, heard, stands, preferred) => {
  const form = { ...emptyForm(), works: { default: { ...emptyWork(), ...work } } };
  const door = () => (form.works.default.answers.door ?? []).map((picture) => picture.split("/").at(-1));
  const take = takeSaved({ installPics }, form, heard);
  expect(door()).toEqual(stands);
  take?.();
  expect(take && door()).toEqual(preferred);
  expect(takeSaved({ installPics }, form, heard)).toBeUndefined();
});

test("another visit comes back with its reason, in a form for the whole order", () => {
  const form = { ...emptyForm(), works: { default: emptyWork() } };
  const visit = { reInstallReason: "缺件", reInstallReasonContent: "明天到", reInstallPics: "a.jpg,b.jpg" };
  takeSaved({ installPics: { reInstall: { default: visit } } as SavedAnswers }, form, {});
  expect(form.works.default).toMatchObject({
    isUnfinished: true,
    reason: "缺件",
    feedback: ["a.jpg", "b.jpg"],
  });
});

test("each product takes its own answers", () => {
  const form = { ...emptyForm(), works: { A: emptyWork(), B: emptyWork() } };
  takeSaved(
    { multipleProductWriteOff: 1, installPics: { "B-door": ["b.jpg"], "C-door": ["c.jpg"] } },
    form,
    {},
  );
  expect([form.works.A.answers, form.works.B.answers]).toEqual([{}, { door: ["b.jpg"] }]);
});
