import { post } from "../endpoint";

/** Joins two numbers by a virtual one, which is then dialled. */
export const createXBind = post<
  { caller: string; callee: string; orderNo: string },
  { virtual_mobile: string }
>("/tvd/apporder/createXBind");
