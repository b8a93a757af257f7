import type { EngineerFigures, GuideHint } from "@/apis/catalogue";
import type { Engineer } from "./engineers";
import { growthOf, rightsOf } from "./growth";
import { walletOf } from "./money/wallet";
import { slice } from "./slice";
import type { World } from "./world";

/** Hints that explain the user tab to new engineers. */
export const GUIDES: GuideHint[] = [
  { id: 1, elementId: "accountIndex", guideContext: "收入、提现和账单都在钱包里，点这里查看" },
  { id: 2, elementId: "pointStoreIndex", guideContext: "完成订单可以获得积分，在商城兑换好礼" },
];

interface UserTab {
  hidesBalance: boolean;
  creditScore: number;
  points: number;
  /** Whether some of the engineer's points expire soon, which the app shows as a hint. */
  losesPoints: boolean;
  guides: GuideHint[];
  /** Whether the app should ask for an avatar (`lacksAvatar`) and for a rating of the app (`mayRate`). */
  lacksAvatar: boolean;
  mayRate: boolean;
}

export const userTabOf = slice<Engineer, UserTab>(({ info }) => ({
  hidesBalance: false,
  creditScore: 100,
  points: info.newEngineer ? 0 : 860,
  losesPoints: false,
  guides: [],
  lacksAvatar: false,
  mayRate: false,
}));

export function figuresOf(world: World, engineer: Engineer): EngineerFigures {
  const { creditScore, points, hidesBalance } = userTabOf(engineer);
  const { offerLimit, grabLimit } = rightsOf(engineer);
  return {
    creditScore,
    dayOfferLimit: offerLimit,
    dayGrabLimit: grabLimit,
    levelName: growthOf(engineer).levelName,
    totalBalances: walletOf(world, engineer).totalBalance,
    points,
    totalBalancesClose: hidesBalance ? 1 : 0,
  };
}
