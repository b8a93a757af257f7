import { setHttpClient } from "@/apis";
import { http } from "@/apis/http";
import { setActions } from "@/store";
import { actions } from "@/store/actions";

/**
 * Connects `$apis` with the HTTP client and `$store` with its actions, which cannot be imported there without a
 * circle. Call it before the first request, also in tests that send requests or dispatch actions.
 */
export function connect() {
  setHttpClient(http);
  setActions(actions);
}
