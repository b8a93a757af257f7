import * as catalogue from "@/apis/catalogue";
import { answerAnyone } from "../answer";
import { QUESTIONS } from "../world/helpQuestions";

export default [
  answerAnyone(catalogue.questionList, ({ body }) =>
    QUESTIONS.filter(({ id, type }) => (body.id ? id === Number(body.id) : type === Number(body.type))),
  ),
];
