import { phone } from "@/kit";
import { $store } from "@/store";

const READ = 1000;
const FAILED = 11;

const scanWithKit = async () => (await phone.scan()).result;

/** Returns the text of a scanned code. Rejects if there is none, and the caller has to say so. */
export async function aliScan(): Promise<string> {
  if ($store.state.platformType !== "app") return scanWithKit();
  // If the build has no vendor's scanner, act as if it had failed, so that the kit's scanner is used below.
  const missing = () => ({ resp_code: FAILED, resp_result: "" });
  const answer = await phone.vendorScan({ hideAlbum: false, screenType: "full" }).catch(missing);
  const code = Number(answer.resp_code);
  if (code === READ) return answer.resp_result ?? "";
  if (code === FAILED) return scanWithKit();
  // The engineer cancelled, or the scanner returned an unknown code.
  return Promise.reject();
}
