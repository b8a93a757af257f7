// Recognises addresses in texts that engineers paste or type.
import { $apis } from "@/apis";
import type { ParsedAddress } from "@/apis/catalogue";
import { withLoadingSign } from "@/kit";
import { parsedReceiver } from "./parsedReceiver";
import { showFailure } from "./showFailure";
import { toast } from "./utils/messages";

/**
 * Returns a function that passes to `take` what the servers find in `text`. The engineer can go on typing meanwhile: an
 * answer to an earlier text is dropped, and a message asks for another tap unless the text was cleared or a later call has
 * replaced this one.
 */
export function useAddressResolution(text: () => string) {
  let newest = 0;
  return async function resolveAddress(take: (found?: Partial<ParsedAddress> | null) => void) {
    const address = text();
    newest += 1;
    const mine = newest;
    const isReplaced = () => mine !== newest || !text().trim();
    try {
      const { data } = await withLoadingSign("识别中", () => $apis.addressResolutionApi({ address }));
      if (isReplaced()) return;
      if (text() === address) take(data.result);
      else toast("内容已修改，请重新识别");
    } catch (failure) {
      if (!isReplaced()) showFailure(failure);
    }
  };
}

type Receiver = NonNullable<ReturnType<typeof parsedReceiver>>;

/**
 * Returns a function that fills in the `receiver` found in `text`, except for the fields that the engineer changes until
 * the answer arrives.
 */
export function useReceiverRecognition(text: () => string, receiver: () => Receiver) {
  const resolveAddress = useAddressResolution(text);
  return function recognise() {
    const { ...before } = receiver();
    return resolveAddress((answer) => {
      const found = parsedReceiver(answer);
      if (!found) return toast("没有识别到收货信息，请手动填写");
      const now = receiver();
      for (const field of Object.keys(found) as (keyof Receiver)[]) {
        if (now[field] === before[field]) now[field] = found[field];
      }
    });
  };
}
