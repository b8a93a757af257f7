// Documents that prove an engineer's identity and qualifications. The back office approves or refuses them.
import type { CarVerification, CategoryProofs, IdAuthBody, Portrait } from "@/apis/catalogue";
import type { Sent } from "../answer";
import { refuse } from "../refusal";
import { cardsOf } from "./cards";
import type { Engineer } from "./engineers";
import { beginMembership } from "./money/membership";
import { slice } from "./slice";
import { files, SAMPLE_PORTRAIT } from "./storage";
import type { World } from "./world";

/** The identity checks of engineers, each with the usual reason for refusing it. */
export const CHECKS = {
  realName: { name: "实名认证", flaw: "姓名或身份证号与照片不一致，请核对后重新提交" },
  portrait: { name: "人像核验", flaw: "照片不够清晰，请在光线充足处正面拍摄" },
  business: { name: "工商认证", flaw: "营业执照照片反光，无法辨认" },
  vehicle: { name: "车辆认证", flaw: "车牌号与行驶证不一致" },
  installer: { name: "ziv认证", flaw: "截图不是“我的”页面" },
};
export type Check = keyof typeof CHECKS;

export const STATES = { waiting: "审核中", passed: "已认证", refused: "未通过" };

interface Paper {
  state: keyof typeof STATES;
  /** Storage keys of the pictures that the engineer has submitted for the check. */
  pictures: string[];
  texts: string[];
  /** Why the back office refused the documents. */
  reason?: string;
}

/**
 * Values of `idAuth` and `aicAuth`. A refused check counts as not started, because the engineer may submit it again.
 */
const CODES = { refused: "0", passed: "1", waiting: "2" };
export const AUTH_STATES = { 去认证: 0, 已认证: 1, 审核中: 2 };

export const papersOf = slice<Engineer, Partial<Record<Check, Paper>>>(({ id, info }) => ({
  ...(info.idAuth === "1" && {
    portrait: { state: "passed", pictures: [SAMPLE_PORTRAIT], texts: [] },
  }),
  ...(id === 10001 && { vehicle: { state: "passed", pictures: [], texts: ["2", "浙AD35817"] } }),
}));

const GIFT = { name: "会员周卡", days: 7 };

/** Gives a membership card for the first successful identity check. */
function giveCard(world: World, engineer: Engineer) {
  if (!cardsOf(engineer).some(({ name }) => name === GIFT.name)) beginMembership(world, engineer, GIFT);
}

function settle(world: World, engineer: Engineer, check: Check, paper: Paper) {
  papersOf(engineer)[check] = paper;
  const { info } = engineer;
  if (check === "business") info.aicAuth = CODES[paper.state];
  if (check !== "realName") return;
  info.idAuth = CODES[paper.state];
  if (paper.state !== "passed") return;
  [info.name] = paper.texts;
  giveCard(world, engineer);
}

const isWaiting = (engineer: Engineer, check: Check) => papersOf(engineer)[check]?.state === "waiting";

export function submitCheck(
  world: World,
  engineer: Engineer,
  check: Check,
  { state = "waiting", pictures, texts = [] }: Partial<Paper> & Pick<Paper, "pictures">,
) {
  if (isWaiting(engineer, check)) refuse("资料正在审核中，请勿重复提交");
  if (!pictures.every((key) => files(world).has(key))) refuse("照片没有上传成功，请重新上传");
  settle(world, engineer, check, { state, pictures, texts });
}

export function decide(
  world: World,
  engineer: Engineer,
  check: Check,
  passes: boolean,
  reason = CHECKS[check].flaw,
) {
  const paper = papersOf(engineer)[check] ?? refuse("该师傅没有提交过");
  settle(world, engineer, check, {
    ...paper,
    state: passes ? "passed" : "refused",
    reason: passes ? "" : reason,
  });
}

export const ID_CARD_NO = "330106198503120017";

/**
 * Returns what the platform reads from a photo of the identity card. Accounts without a real name get a made-up one.
 */
const idCardOf = ({ info: { name = "" } }: Engineer) => ({
  name: name.startsWith("用户") ? "林晓峰" : name,
  code: ID_CARD_NO,
});

export function readIdCard(world: World, engineer: Engineer, key: string) {
  return files(world).has(key) ? idCardOf(engineer) : refuse("没有找到身份证照片，请重新上传");
}

/** Submits the identity check. If the engineer didn't correct the number read from the card, it passes at once. */
export function proveIdentity(world: World, engineer: Engineer, body: Sent<IdAuthBody>) {
  const { name, idCardNo, originalIdCardNo, type, halfLengthPortrait } = body;
  const { front, behind } = JSON.parse(body.idPics) as { front: string; behind: string };
  if (!name.trim()) refuse("请填写姓名");
  if (!/^\d{17}[\dX]$/i.test(idCardNo)) refuse("身份证号应为18位");
  if (type === "tmall" && engineer.info.idAuth === "1" && idCardNo === ID_CARD_NO) {
    return { tmallIdCardNotChange: 1 };
  }
  const [known] = papersOf(engineer).portrait?.pictures ?? [];
  if (halfLengthPortrait !== known) takePortrait(world, engineer, halfLengthPortrait);
  const state = idCardNo === originalIdCardNo ? "passed" : "waiting";
  submitCheck(world, engineer, "realName", { state, pictures: [front, behind], texts: [name, idCardNo] });
  return {};
}

/** Submits a new portrait, which replaces the last one. */
export function takePortrait(world: World, engineer: Engineer, key: string) {
  if (!files(world).has(key)) refuse("请上传本人正面半身照");
  settle(world, engineer, "portrait", { state: "waiting", pictures: [key], texts: [] });
}

export function needsPortrait(engineer: Engineer): boolean {
  const state = papersOf(engineer).portrait?.state;
  return !state || state === "refused";
}

export function portraitOf(engineer: Engineer, fileAddress: (key: string) => string): Portrait {
  const { pictures: [key] = [], reason = "" } = papersOf(engineer).portrait ?? {};
  const isNeeded = needsPortrait(engineer);
  return {
    needUploadHalfLengthPortrait: isNeeded ? 1 : 0,
    halfLengthPortrait: key && !isNeeded ? fileAddress(key) : "",
    failReason: reason,
    canClose: 1,
  };
}

export const CAR_TYPES = {
  1: { name: "小轿车" },
  2: { name: "面包车" },
  3: { name: "越野车" },
  4: { name: "货车" },
  5: { name: "三轮车" },
  6: { name: "摩托车" },
};

export function vehicleOf(engineer: Engineer): CarVerification {
  const paper = papersOf(engineer).vehicle;
  if (!paper) return {};
  const [type = "", carPlate] = paper.texts;
  const { name } = CAR_TYPES[Number(type) as keyof typeof CAR_TYPES];
  return { carType: { type, name }, carPlate, statusName: STATES[paper.state], refuseReason: paper.reason };
}

/** Storage keys of the engineer's certificates. */
export const certificatesOf = slice<Engineer, CategoryProofs>(() => ({
  lockAuthPic: "",
  electricianAuthFrontPic: "",
  electricianAuthBehindPic: "",
}));

export const installerState = (engineer: Engineer) => ({
  dodAuth: papersOf(engineer).installer?.state === "passed" ? 1 : 0,
  dodAuthStatus: isWaiting(engineer, "installer") ? 1 : 0,
});
