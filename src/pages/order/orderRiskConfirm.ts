/** The risks that an engineer goes through with the customer: an answer can bring further questions. */
import type { RiskQuestion } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { Question } from "@/pages/common/forms/formCheck";

/** The chosen labels by question, in the order in which they were given. */
export type Answers = Record<string, string>;

export interface VisibleQuestion {
  question: string;
  labels: string[];
  /** 0 for a question of the list itself, one more for each answer on the way to it. */
  level: number;
  /** Its place, such as "2-0-1". */
  key: string;
  /** All that any answer to it can bring. */
  below: string[];
}

const optionsOf = ({ options }: RiskQuestion) => listOf(options);

const allBelow = (question: RiskQuestion): string[] =>
  optionsOf(question).flatMap(({ subQuestions }) =>
    listOf(subQuestions).flatMap((below) => [below.question, ...allBelow(below)]),
  );

/** Each question is followed by what its answer brings. */
export const visibleQuestions = (
  questions: RiskQuestion[],
  answers: Answers,
  level = 0,
  above = "",
): VisibleQuestion[] =>
  questions.flatMap((question, index) => {
    const key = `${above}${index}`;
    const chosen = optionsOf(question).find(({ label }) => label === answers[question.question]);
    const labels = optionsOf(question).map(({ label }) => label);
    return [
      { question: question.question, labels, level, key, below: allBelow(question) },
      ...visibleQuestions(listOf(chosen?.subQuestions), answers, level + 1, `${key}-`),
    ];
  });

/** The answers to the questions on the screen; a draft may also hold some to questions that were withdrawn. */
export function answersToSend(questions: RiskQuestion[], answers: Answers): Answers {
  const visible = visibleQuestions(questions, answers).map(({ question }) => question);
  return Object.fromEntries(Object.entries(answers).filter(([question]) => visible.includes(question)));
}

/** Another answer takes away all that was answered below the question. */
export function withAnswer(answers: Answers, { question, below }: VisibleQuestion, label: string): Answers {
  if (answers[question] === label) return answers;
  const left = Object.entries(answers).filter(([other]) => !below.includes(other));
  return { ...Object.fromEntries(left), [question]: label };
}

/** The customer signs for the first answer to the first question. */
export function needsSignature([first]: RiskQuestion[], answers: Answers): boolean {
  const label = first && optionsOf(first)[0]?.label;
  return label !== undefined && answers[first.question] === label;
}

/** The list itself comes first, then what the answers have brought, and the signature. */
export function riskQuestions(questions: RiskQuestion[], answers: Answers, signature: string): Question[] {
  const visible = visibleQuestions(questions, answers);
  const inOrder = [...visible.filter(({ level }) => !level), ...visible.filter(({ level }) => level)];
  return [
    ...inOrder.map(({ question, labels, key }) => ({
      name: key,
      // A draft may hold one that is no longer offered.
      answer: labels.find((label) => label === answers[question]),
      missing: `请选择${question}`,
    })),
    {
      name: "signature",
      answer: signature,
      missing: needsSignature(questions, answers) && "请进行客户签名",
    },
  ];
}
