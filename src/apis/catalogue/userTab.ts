import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface EngineerFigures {
  creditScore: NumberLike;
  dayOfferLimit: NumberLike;
  dayGrabLimit: NumberLike;
  levelName: string;
  totalBalances: NumberLike;
  points: NumberLike;
  /** He wants his balance hidden. */
  totalBalancesClose: Flag;
}

export const queryEngineerLimitInfoApi = postWithoutArgs<EngineerFigures>(
  "/tvd/appuser/queryEngineerLimitInfo",
);

/** 1 hides the balance. */
export const changeTotalBalancesOnOffApi = post<{ close: 0 | 1 }>("/tvd/appuser/changeTotalBalancesOnOff");

export interface GuideHint {
  id: NumberLike;
  guideContext: string;
  /** What it points at: the id of an element on the tab. */
  elementId?: string;
}

/** Those that he has not read yet. */
export const queryGuideHintListApi = postWithoutArgs<ServerList<GuideHint>>(
  "/tvd/appuser/queryGuideHintList",
);
export const readGuideHintApi = post<{ id: NumberLike }>("/tvd/appuser/readGuideHint");

/** False: the engineer still has to be led to his profile picture. */
export const avatarHintApi = postWithoutArgs<{ avatarHint: Flag }>("/tvd/appuser/avatarHint");
export const hasSeenAvatarHintApi = postWithoutArgs("/tvd/appuser/hasSeenAvatarHint");

export const appReviewHintApi = postWithoutArgs<{ appReviewHint: Flag }>("/tvd/appuser/appReviewHint");

/** "1" rates the app in the market, "2" writes feedback, "0" does neither. */
export const appReviewApi = post<{ type: "0" | "1" | "2" }>("/tvd/appuser/appReview");
