import { expect, test, vi } from "vitest";
import type { SavedAnswers } from "@/apis/catalogue";
import { newPart } from "../usedParts";
import { emptyForm, emptyWork, type Work } from "./form";
import { temporarySave } from "./record";
import { keptForm, mergeServerRecord, startNextVisit, takeSaved, type KnownAnswers } from "./saves";

vi.mock("@/apis", () => ({ $apis: {} }));
vi.mock("@/store", () => ({ $store: { state: { appCommonConfig: {} } } }));

const address = (key: string) => `https://store.com/${key}`;
const saved = (...keys: string[]): SavedAnswers => ({ door: keys.map(address) });
const entered = (...keys: string[]): Partial<Work> => ({ answers: { door: keys.map(address) } });
const knownStates = (...states: string[][]): KnownAnswers => ({
  door: states.map((keys) => JSON.stringify(keys)),
});

/**
 * Columns: title, saved answer, entered answer, states known to this phone, the form's answer, and its answer if the
 * engineer prefers the saved one.
 */
test.each<[string, SavedAnswers, Partial<Work>, KnownAnswers, string[], string[] | undefined]>([
  ["an empty form takes the saved answers", saved("1"), {}, {}, ["1"], undefined],
  [
    "answers entered since the last load stay",
    saved("1"),
    entered("1", "2"),
    knownStates(["1"]),
    ["1", "2"],
    undefined,
  ],
  [
    "answers entered since the last save stay",
    saved("2"),
    entered("3"),
    knownStates(["1"], ["2"]),
    ["3"],
    undefined,
  ],
  ["a picture that was removed does not come back", saved("1"), {}, knownStates(["1"]), [], undefined],
  [
    "the engineer can choose answers saved on another phone",
    saved("9"),
    entered("1"),
    knownStates(["1"]),
    ["1"],
    ["9"],
  ],
])("%s", (_, installPics, work, heard, shown, preferred) => {
  const form = { ...emptyForm(), works: { default: { ...emptyWork(), ...work } } };
  const door = () => (form.works.default.answers.door ?? []).map((picture) => picture.split("/").at(-1));
  const take = takeSaved({ installPics }, form, heard);
  expect(door()).toEqual(shown);
  take?.();
  expect(take && door()).toEqual(preferred);
  expect(takeSaved({ installPics }, form, heard)).toBeUndefined();
});

test("restores the reason for another visit in a form for the whole order", () => {
  const form = { ...emptyForm(), works: { default: emptyWork() } };
  const visit = { reInstallReason: "缺件", reInstallReasonContent: "明天到", reInstallPics: "a.jpg,b.jpg" };
  takeSaved({ installPics: { reInstall: { default: visit } } as SavedAnswers }, form, {});
  expect(form.works.default).toMatchObject({
    isUnfinished: true,
    reason: "缺件",
    feedback: ["a.jpg", "b.jpg"],
  });
});

test("gives each product its own answers, even if places have a hyphen in their name", () => {
  const form = { ...emptyForm(), works: { 主卧: emptyWork(), "主卧-飘窗": emptyWork() } };
  const installPics = { "主卧-door": ["a.jpg"], "主卧-飘窗-door": ["b.jpg"], "书房-door": ["c.jpg"] };
  takeSaved({ multipleProductWriteOff: 1, installPics }, form, {});
  expect(Object.values(form.works).map(({ answers }) => answers)).toEqual([
    { door: ["a.jpg"] },
    { door: ["b.jpg"] },
  ]);
});

test("keeps the answers of a measured position when another one is added or removed", () => {
  const door = { name: "door", title: "门体", type: "pic" };
  const infoOf = (...places: string[]) => ({
    measuresPlaces: true,
    multipleProductWriteOff: places.length > 1 ? "1" : "0",
    productInfo: places.map((productCode) => ({ productCode })),
    installFields: { pic: { door } },
  });
  const kept = keptForm();
  /** Loads the page with these positions. Returns the answers shown, and what the servers get to save. */
  function load(saved: object, ...places: string[]) {
    const info = { ...infoOf(...places), installPics: saved as SavedAnswers };
    mergeServerRecord(info, kept, false, "2");
    const answers = Object.entries(kept.works).map(([code, work]) => [code, work.answers.door]);
    const sent = temporarySave({ orderNo: "1", orderType: "2", info, form: kept })?.servicePics;
    return [Object.fromEntries(answers), JSON.parse(sent ?? "")];
  }
  expect(load({ door: ["a.jpg"] }, "客厅")).toEqual([{ 客厅: ["a.jpg"] }, { door: ["a.jpg"] }]);
  expect(load({ door: ["a.jpg"] }, "客厅", "卧室")).toEqual([
    { 客厅: ["a.jpg"], 卧室: undefined },
    { "客厅-door": ["a.jpg"] },
  ]);
  delete kept.works.卧室;
  expect(load({ "客厅-door": ["a.jpg"] }, "客厅")).toEqual([{ 客厅: ["a.jpg"] }, { door: ["a.jpg"] }]);
});

test("keeps the work of an unfinished visit for the next one, but not the customer's signature", () => {
  const info = { multipleProductWriteOff: 1, productInfo: [{ productCode: "A" }, { productCode: "B" }] };
  const installFields = { pic: { door: { name: "door", title: "门体", type: "pic" } } };
  const answers = { door: ["a.jpg"] };
  const usedParts = { rows: [newPart("1")], reason: "锁体损坏" };
  const form = {
    ...keptForm(),
    works: {
      A: { ...emptyWork(), answers },
      B: { ...emptyWork(), answers, isUnfinished: true, reason: "缺件" },
    },
    selfChecked: ["clean"],
    signed: { key: "s.png", url: "" },
    envImage: "site.png",
    usedParts,
  };
  startNextVisit({ orderNo: "1", orderType: "1", info: { ...info, installFields }, form }, form);
  expect(form).toMatchObject({
    works: { A: { ...emptyWork(), answers }, B: { ...emptyWork(), answers } },
    selfChecked: [],
    signed: { key: "" },
    envImage: "",
    usedParts,
  });
  // The servers return what was submitted, which this phone already knows.
  form.works.A.answers = { door: ["a.jpg", "new.jpg"] };
  expect(takeSaved({ ...info, installPics: { "A-door": ["a.jpg"] } }, form, form.heard)).toBeUndefined();
});
