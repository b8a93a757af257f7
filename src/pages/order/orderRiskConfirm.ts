// The risk questions that the engineer discusses with the customer. An answer can lead to further questions.
import type { RiskQuestion } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { Question } from "@/pages/common/forms/formCheck";

/** The label of the chosen option for each question. */
export type Answers = Record<string, string>;

export interface VisibleQuestion {
  question: string;
  labels: string[];
  /** 0 for a question of the list itself, 1 for a question that follows from an answer to it, and so on. */
  level: number;
  /** The position at each level down to this question, such as "2-0-1". */
  key: string;
  /** All questions that can follow from answers to this one. */
  below: string[];
}

const optionsOf = ({ options }: RiskQuestion) => listOf(options);

const allBelow = (question: RiskQuestion): string[] =>
  optionsOf(question).flatMap(({ subQuestions }) =>
    listOf(subQuestions).flatMap((below) => [below.question, ...allBelow(below)]),
  );

/** Returns the questions to show. Each is followed by those that its answer leads to. */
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

/** Returns the answers to the visible questions. Stored answers may belong to questions that were withdrawn. */
export function answersToSend(questions: RiskQuestion[], answers: Answers): Answers {
  const visible = visibleQuestions(questions, answers).map(({ question }) => question);
  return Object.fromEntries(Object.entries(answers).filter(([question]) => visible.includes(question)));
}

/** Sets an answer. If it differs from the previous one, all answers below the question are deleted. */
export function withAnswer(answers: Answers, { question, below }: VisibleQuestion, label: string): Answers {
  if (answers[question] === label) return answers;
  const left = Object.entries(answers).filter(([other]) => !below.includes(other));
  return { ...Object.fromEntries(left), [question]: label };
}

/** Returns whether the customer has to sign: only after the first option of the first question. */
export function needsSignature([first]: RiskQuestion[], answers: Answers): boolean {
  const label = first && optionsOf(first)[0]?.label;
  return label !== undefined && answers[first.question] === label;
}

/**
 * Returns the questions in the order in which missing answers are reported: the list itself first, then the questions
 * that follow from answers, then the signature.
 */
export function riskQuestions(questions: RiskQuestion[], answers: Answers, signature: string): Question[] {
  const visible = visibleQuestions(questions, answers);
  const inOrder = [...visible.filter(({ level }) => !level), ...visible.filter(({ level }) => level)];
  return [
    ...inOrder.map(({ question, labels, key }) => ({
      name: key,
      // Undefined if the stored answer is no longer offered.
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
