import { computed, reactive, ref } from "vue";
import { $apis } from "@/apis";
import type { DoorSignInInfo } from "@/apis/catalogue";
import { listOf, recordsOf, type ServerList } from "@/apis/serverList";
import { sendError } from "@/common/errorHandler";
import { showFailure } from "@/common/showFailure";
import { objParseUrlAndParam, onClickBannerSkip, toast } from "@/common/utils";
import { dodSignIn } from "@/config/dodSignIn";
import type { mixinLocation } from "@/config/mixin";
import { $mServices } from "@/config/services.config";
import { useAnswer } from "@/kit";
import { $store } from "@/store";
import { frontendSetPoint } from "@/utils/frontendSetPoint";
import { hasReason } from "../../doorClock";

/** What the partner's web page posts back, with the partner's own field names. */
interface WebAnswer {
  singinResult?: boolean;
  type?: string | number;
  singinCheck?: ServerList<{ reasonDesc?: unknown }>;
}

const NORMAL = 1;
const FORCED = 3;

interface Door {
  orderNo: string;
  info(): DoorSignInInfo;
  position: ReturnType<typeof mixinLocation>;
  /** Signs in with the answer of the partner's plug-in. Resolves with whether that has worked. */
  arrive(proof: string): Promise<boolean | undefined>;
  /** Runs a request after which the engineer is signed in. */
  signIn(step: () => Promise<unknown>): Promise<unknown>;
  reload(): unknown;
}

/** Signs in at the door for orders from the partner platform, by its plug-in or its web page. */
export function usePartnerSignIn({ orderNo, info, position, arrive, signIn, reload }: Door) {
  /** Why the partner rejected the last attempt to sign in. */
  const reasons = ref<string[]>([]);
  const hasFailed = ref(false);
  /** Whether the engineer was too far away or not recognised. They may then use the sign code. */
  const hasMissed = ref(false);
  /** Whether the partner has offered to force the sign-in after an attempt. The page's own data may not say so. */
  const hasForceOffer = ref(false);
  const mayForce = computed(() => hasForceOffer.value || Boolean(info().canForceSignIn));
  let isForced = false;

  const place = () => `${position.latitude.value},${position.longitude.value}`;

  function track(type: string, remark: string) {
    frontendSetPoint({ type, remark, pointData: { orderNo, errorArr: reasons.value, location: place() } });
  }

  function showReasons(found: string[]) {
    toast("打卡失败，请根据下方提示操作");
    reasons.value = found;
    hasMissed.value ||= hasReason(found, "farAway", "somebodyElse");
  }

  async function attempt() {
    try {
      const proof = await askPlugin();
      // If our servers refuse what the partner has accepted, the other ways to sign in are needed just as much.
      if ((await isAccepted(proof)) && !(await arrive(proof))) hasFailed.value = true;
    } catch (failure) {
      hasFailed.value = true;
      showFailure(failure);
    }
  }

  async function askPlugin(): Promise<string> {
    const { data } = await $apis.dodSignInPreApi({ orderNo });
    const signInPreRes = data?.signInPreRes ?? "";
    if (!signInPreRes) sendError({ error: "dodSignInPreApi返回异常", orderNo, signInPreRes });
    const result = await dodSignIn(signInPreRes);
    return typeof result === "string" ? result : JSON.stringify(result ?? "");
  }

  async function isAccepted(dodParams: string): Promise<boolean> {
    reasons.value = [];
    const isMiniProgram = $store.state.platformType === "smallRoutine";
    const proof = isMiniProgram ? { location: place() } : { dodParams };
    const { data } = await $apis.dodSignInCheckApi({ orderNo, ...proof });
    const found = listOf(data?.hintMsg);
    if (isForced || !found.length) return true;
    showReasons(found);
    hasForceOffer.value ||= Boolean(data.canForceSignIn);
    void reportPlace();
    track("tmallSignInUseSDKFail", "ziv订单SDK打卡失败");
    return false;
  }

  /** Reports the phone's real position for customer service. */
  async function reportPlace() {
    const found = JSON.stringify(reasons.value);
    const isKnown = await position.getLocation(false, false).then(
      () => true,
      () => false,
    );
    if (!isKnown) return;
    sendError({
      报错类型: "dod-sdk打卡失败, 实际定位查询",
      定位地址信息: position.locationAddressStr.value,
      客户地址: info().cityAddress,
      ziv打卡失败原因: found,
      定位坐标: place(),
    });
  }

  /** Lets the next attempts sign in even if the partner rejects them; our servers decide whether they count. */
  function force() {
    isForced = true;
    track("tmallSignInUseForce", "天猫订单强制打卡");
  }

  function openWebPage() {
    const { identifyTaskId = "", workerId = "" } = info().exParams ?? {};
    const link = objParseUrlAndParam($mServices.partnerSignInPage, {
      exParams: encodeURI(JSON.stringify({ identifyTaskId, workerId })),
      type: isForced ? FORCED : NORMAL,
      serviceObject: "qlvn",
    });
    askWebPage(() => onClickBannerSkip({ link }));
    track("tmallSignInUseH5", "天猫订单使用h5打卡");
  }

  const askWebPage = useAnswer("getDodSignInParams", async (answer: WebAnswer) => {
    const found = recordsOf(answer.singinCheck).map(({ reasonDesc }) => String(reasonDesc ?? "未知原因"));
    if (!answer.singinResult && !found.length) {
      sendError({ error: "setDodSignInParamsByH5异常", orderNo, data: answer });
      return toast("天猫打卡失败：认证失败，请重试");
    }
    const save = (failReasons: string) =>
      $apis.saveDodSignInResultApi({
        orderNo,
        forceSignIn: Number(answer.type) === FORCED ? 1 : 0,
        failReasons,
      });

    if (answer.singinResult) {
      track("tmallSignInUseH5Success", "天猫订单使用h5打卡成功");
      if (!(await signIn(() => save("")))) hasFailed.value = true;
      return;
    }
    showReasons(found);
    track("tmallSignInUseH5Fail", "ziv订单H5打卡失败");
    try {
      await save(JSON.stringify(found));
      if (hasReason(found, "tooLate")) reload();
    } catch (failure) {
      showFailure(failure);
    }
  });

  return reactive({
    reasons,
    mayForce,
    mayUseCode: computed(() => hasMissed.value && Boolean(info().canSigninByCode)),
    needsHelp: computed(() => hasFailed.value || mayForce.value || reasons.value.length > 0),
    track,
    attempt,
    force,
    openWebPage,
  });
}
