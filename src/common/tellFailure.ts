import { failureText } from "@/apis/failureText";
import { $mUtils } from "./utils";

/** Says why a request failed: the pipeline itself shows only what a server has refused with. */
export const tellFailure = (failure: unknown) => $mUtils.toast(failureText(failure));
