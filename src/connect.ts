import { setHttpClient } from "@/apis";
import { http } from "@/apis/http";
import { setActions } from "@/store";
import { actions } from "@/store/actions";

/** Gives `$apis` and `$store` what lies above them. Comes before the first request; a test that sends or acts needs it too. */
export function connect() {
  setHttpClient(http);
  setActions(actions);
}
