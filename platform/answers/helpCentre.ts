/*
 * Returns help questions without a sign-in; a given id selects by id alone, and otherwise the type
 * decides.
 */
import * as catalogue from "@/apis/catalogue";
import { answerWithoutSignIn } from "../answer";
import { QUESTIONS } from "../world/helpQuestions";

export default [
  answerWithoutSignIn(catalogue.questionList, ({ body }) =>
    QUESTIONS.filter(({ id, type }) => (body.id ? id === Number(body.id) : type === Number(body.type))),
  ),
];
