import type { Profile } from "@/apis/catalogue/profile";
import type { ServiceBaseInfo } from "@/apis/catalogue/serviceProfile";
import type { UserInfo } from "@/apis/records/user";
import type { RouteKey } from "@/config/routes.config";

interface BasicRow {
  title: string;
  state?: string;
  missing?: string;
  /** The page that shows or changes the value. */
  route?: RouteKey;
  hideMore?: boolean;
  /** Shows a button that copies the value. */
  canCopy?: boolean;
}

/**
 * Returns the rows for name, number and checks. `baseInfo` has the state of the portrait, `reviews` the undecided
 * checks.
 */
export function basicRows(
  profile: Profile,
  user: Partial<UserInfo> | undefined,
  baseInfo?: ServiceBaseInfo["baseInfo"],
  reviews?: { idAuth: boolean; aicAuth: boolean },
): BasicRow[] {
  const portraitNeeded = baseInfo?.needUploadHalfLengthPortrait;
  const check = (
    title: string,
    isPassed: boolean,
    checkPage: RouteKey,
    { proof, isUnderReview = false }: { proof?: RouteKey; isUnderReview?: boolean } = {},
  ) => ({
    title,
    state: isPassed ? "已认证" : "",
    missing: isUnderReview ? "审核中" : "未认证",
    route: isPassed ? proof : checkPage,
  });
  return [
    { title: "师傅姓名", state: profile.name },
    { title: "师傅手机号", state: profile.mobile, route: "changeMobile" },
    { title: "成长等级", state: profile.starLevelName, route: "growthValue" },
    check("实名认证", profile.idAuth === "1", "identityVerify", { isUnderReview: reviews?.idAuth }),
    baseInfo
      ? {
          ...check("人像核验", portraitNeeded !== 1, "personFrontImg", { proof: "personFrontUpload" }),
          hideMore: Number(portraitNeeded) === 0,
        }
      : { title: "人像核验" },
    user
      ? check("工商认证", user.aicAuth === "1", "business", { isUnderReview: reviews?.aicAuth })
      : { title: "工商认证" },
    { title: "个人邀请码", state: user?.inviteCode, canCopy: true },
    { title: "紧急联系人", state: profile.urgentMobile, missing: "未设置", route: "urgentMobile" },
  ];
}
