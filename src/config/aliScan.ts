import { phone } from "@/kit";
import { $store } from "@/store";

const READ = 1000;
const FAILED = 11;

const scanWithKit = async () => (await phone.scan()).result;

/** The text of a scanned code. Rejects when the engineer gives up or nothing could be read; the caller tells him. */
export async function aliScan(): Promise<string> {
  if ($store.state.platformType !== "app") return scanWithKit();
  // A phone build without the vendor's scanner has the kit's.
  const missing = () => ({ resp_code: FAILED, resp_result: "" });
  const answer = await phone.vendorScan({ hideAlbum: false, screenType: "full" }).catch(missing);
  const code = Number(answer.resp_code);
  if (code === READ) return answer.resp_result ?? "";
  if (code === FAILED) return scanWithKit();
  // Given up, or a code that nobody knows.
  return Promise.reject();
}
