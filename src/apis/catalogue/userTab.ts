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
  /** Whether the engineer has hidden the balance on the user tab. */
  totalBalancesClose: Flag;
}

export const queryEngineerLimitInfoApi = postWithoutArgs<EngineerFigures>(
  "/tvd/appuser/queryEngineerLimitInfo",
);

/** Hides (1) or shows (0) the balance on the user tab. */
export const changeTotalBalancesOnOffApi = post<{ close: 0 | 1 }>("/tvd/appuser/changeTotalBalancesOnOff");

export interface GuideHint {
  id: NumberLike;
  guideContext: string;
  /** Id of the element on the user tab that the hint explains. */
  elementId?: string;
}

/** Returns the hints that the engineer has not read yet. */
export const queryGuideHintListApi = postWithoutArgs<ServerList<GuideHint>>(
  "/tvd/appuser/queryGuideHintList",
);
export const readGuideHintApi = post<{ id: NumberLike }>("/tvd/appuser/readGuideHint");

/** Returns false if the engineer should be asked to add a profile picture. */
export const avatarHintApi = postWithoutArgs<{ avatarHint: Flag }>("/tvd/appuser/avatarHint");
export const hasSeenAvatarHintApi = postWithoutArgs("/tvd/appuser/hasSeenAvatarHint");

export const appReviewHintApi = postWithoutArgs<{ appReviewHint: Flag }>("/tvd/appuser/appReviewHint");

/** Records the answer to the request for a rating: "1" rates the app in its store, "2" writes feedback, "0" neither. */
export const appReviewApi = post<{ type: "0" | "1" | "2" }>("/tvd/appuser/appReview");
