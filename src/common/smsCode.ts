import { computed, onScopeDispose, ref } from "vue";
import { $mFormRule } from "@/config/formRule.config";
import { useBusy } from "@/kit";
import { graceCheck } from "./graceCheck";
import { onShownFailure, showFailure } from "./showFailure";
import { toast } from "./utils/messages";

/** Texts of the button before, during and after the countdown, and the message for a tap during it. */
const TEXTS = { idle: "验证码", counting: "秒后重发", again: "重新获取", early: "倒计时结束后再发送" };

/** Failure messages that say that the sent code is no longer valid. After them a new one can be requested at once. */
const IS_EXPIRED = /(验证码|校验码|核销码|打卡码).*(失效|过期)/;

interface SmsCodeRequest {
  mobile: string;
  /** The picture captcha's key and what was typed for it. */
  captchaKey?: string;
  captchaVal?: string;
}

interface SmsCodeOptions {
  /** Returns the mobile number that was entered. Leave it out where the servers know the number. */
  mobile?: () => string;
  /**
   * Opens the picture captcha; pass its answer to `getCode`. Signed-in engineers need no captcha: their button calls
   * `getCode` directly.
   */
  openCaptcha?: () => void;
  send: (request: SmsCodeRequest) => Promise<unknown>;
  texts?: Partial<typeof TEXTS>;
  /** Seconds until another code can be requested. */
  seconds?: number;
}

/** Requests SMS codes: checks the number, opens the picture captcha and counts down until the next code. */
export function useSmsCode({ mobile, openCaptcha, send, texts, seconds = 60 }: SmsCodeOptions) {
  const { idle, counting, again, early } = { ...TEXTS, ...texts };
  const restText = ref(idle);
  const secondsLeft = ref(0);
  const isCounting = computed(() => secondsLeft.value > 0);
  const tips = computed(() => (isCounting.value ? `${secondsLeft.value}${counting}` : restText.value));

  let timer: ReturnType<typeof setInterval> | undefined;
  const stop = () => clearInterval(timer);
  onScopeDispose(stop);

  function startCounting() {
    // Use the clock, because the phone stops timers while the engineer reads the message.
    const start = Date.now();
    const count = () => {
      // `Math.abs`, or the countdown would take hours if the phone's clock is set back.
      const passed = Math.abs(Date.now() - start) / 1000;
      secondsLeft.value = Math.max(0, Math.ceil(seconds - passed));
      if (!isCounting.value) stop();
    };
    stop();
    timer = setInterval(count, 1000);
    restText.value = again;
    count();
  }

  onShownFailure((text) => {
    if (!IS_EXPIRED.test(text)) return;
    stop();
    secondsLeft.value = 0;
  });

  function getCaptcha() {
    if (mobile?.().length !== 11) return toast("请输入正确的手机号码");
    if (!isCounting.value) openCaptcha?.();
  }

  const { run: getCode } = useBusy(async (captcha?: { id: string; answer: string }) => {
    const phoneNo = mobile?.() ?? "";
    if (mobile && !graceCheck.check({ phoneNo }, $mFormRule.sendCodeRule)) return toast(graceCheck.error);
    if (isCounting.value) return toast(early);
    try {
      await send({ mobile: phoneNo, captchaKey: captcha?.id, captchaVal: captcha?.answer });
      startCounting();
    } catch (failure) {
      showFailure(failure);
    }
  });

  return { tips, isCounting, getCaptcha, getCode };
}
