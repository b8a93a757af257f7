import { failureText } from "@/apis/failureText";
import { reportProgramError } from "@/kit";
import { toast } from "./utils/messages";

/** Says why a request failed: the pipeline itself shows only what a server has refused with. */
export function tellFailure(failure: unknown) {
  reportProgramError(failure);
  toast(failureText(failure));
}
