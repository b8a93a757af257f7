import { post, postWithoutArgs } from "../endpoint";
import type { NameByCode } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

export const questionIndex = postWithoutArgs<{
  list: ServerList<ServerRecord>;
  typeConfig: NameByCode;
  display: NumberLike;
}>("/jtvd/m/question/index");

/** Returns the questions of a type, or a single one by its id. */
export const questionList = post<
  { type?: NumberLike; id?: NumberLike },
  ServerList<{ id: NumberLike; title: string; content: string }>
>("/jtvd/m/question/questionList");
