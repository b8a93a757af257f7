import { computed, onScopeDispose, ref } from "vue";
import { $mFormRule } from "@/config/formRule.config";
import { graceCheck } from "./graceCheck";
import { tellFailure } from "./tellFailure";
import { toast } from "./utils/messages";

const WAIT_SECONDS = 60;

interface SmsCodeRequest {
  mobile: string;
  /** The picture captcha's key and what was typed for it. */
  captchaKey: string;
  captchaVal: string;
}

interface SmsCodeOptions {
  mobile: () => string;
  /** Opens the picture captcha, whose answer goes to `getCode`. */
  openCaptcha: () => void;
  send: (request: SmsCodeRequest) => Promise<unknown>;
  /** The button's text before the first code. */
  idleText?: string;
}

/** The way to an SMS code: the number, a picture captcha, the request, and a minute until the next one. */
export function useSmsCode({ mobile, openCaptcha, send, idleText = "验证码" }: SmsCodeOptions) {
  const secondsLeft = ref(0);
  const restText = ref(idleText);
  const isCounting = computed(() => secondsLeft.value > 0);
  const tips = computed(() => (isCounting.value ? `${secondsLeft.value}秒后重发` : restText.value));

  let timer: ReturnType<typeof setInterval> | undefined;
  const stop = () => clearInterval(timer);
  onScopeDispose(stop);

  function startCounting() {
    // By the clock: the phone stops timers while the engineer looks into his messages.
    const end = Date.now() + WAIT_SECONDS * 1000;
    const count = () => {
      secondsLeft.value = Math.max(0, Math.ceil((end - Date.now()) / 1000));
      if (!isCounting.value) stop();
    };
    stop();
    timer = setInterval(count, 1000);
    restText.value = "重新获取";
    count();
  }

  function getCaptcha() {
    if (mobile().length !== 11) return toast("请输入正确的手机号码");
    if (!isCounting.value) openCaptcha();
  }

  async function getCode({ id, answer }: { id: string; answer: string }) {
    const isValid = graceCheck.check({ phoneNo: mobile() }, $mFormRule.sendCodeRule);
    if (!isValid) return toast(graceCheck.error);
    if (isCounting.value) return toast("倒计时结束后再发送");
    try {
      await send({ mobile: mobile(), captchaKey: id, captchaVal: answer });
      startCounting();
    } catch (failure) {
      tellFailure(failure);
    }
  }

  return { tips, isCounting, getCaptcha, getCode };
}
