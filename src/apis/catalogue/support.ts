import { post } from "../endpoint";

/** Returns a virtual number that connects `caller` with `callee`. */
export const createXBind = post<
  { caller: string; callee: string; orderNo: string },
  { virtual_mobile: string }
>("/tvd/apporder/createXBind");
