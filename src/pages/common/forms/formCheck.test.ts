import { expect, test } from "vitest";
import { firstProblem, type Question } from "./formCheck";

const name = { name: "name", missing: "请输入姓名" };
const mobile = { name: "mobile", missing: "请输入手机号", wrong: "手机号格式不正确" };

test.each<[string, Question[], string | undefined]>([
  [
    "the first missing answer",
    [
      { ...name, answer: "" },
      { ...mobile, answer: "" },
    ],
    "请输入姓名",
  ],
  [
    "a wrong answer before a later missing one",
    [
      { ...mobile, answer: "1" },
      { ...name, answer: "" },
    ],
    "手机号格式不正确",
  ],
  ["an empty list as missing", [{ ...name, answer: [] }], "请输入姓名"],
  ["a text of blanks as missing", [{ ...name, answer: " \u3000\u00a0\n" }], "请输入姓名"],
  ["the value of a cleared number field (NaN) as missing", [{ ...name, answer: NaN }], "请输入姓名"],
  [
    "nothing for the answers 0 and false",
    [
      { ...name, answer: 0 },
      { ...name, answer: false },
    ],
    undefined,
  ],
  [
    "nothing for an optional question without an answer",
    [{ ...mobile, missing: false, answer: undefined }],
    undefined,
  ],
  [
    "a wrong answer to an optional question",
    [{ ...mobile, missing: false, answer: "1" }],
    "手机号格式不正确",
  ],
])("reports %s", (_, questions, message) => expect(firstProblem(questions)?.message).toBe(message));
