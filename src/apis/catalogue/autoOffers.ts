import { post, postWithoutArgs } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface AutoOfferCategory {
  category: NumberLike;
  categoryDesc: string;
  enable: Flag;
  /** 1 if this is one of the engineer's categories. */
  hasCategory: Flag;
}

export const queryAutoOfferFlagApi = postWithoutArgs<ServerList<AutoOfferCategory>>(
  "/tvd/appuser/queryAutoOfferFlag",
);

export interface AutoOfferConfig {
  offerConfig: { enable: Flag; installPrice: NumberLike; repairPrice: NumberLike };
  /** The streets for which offers are made, by "province|city|district". */
  offerAreas: Record<string, ServerList<string>>;
  cityInfo: { city: string; cityCode: string };
  /** How far the engineer fulfils each condition for automatic offers. */
  requiredCond: {
    /** Not a `Flag`: in other answers, a field with this name is the state of the real-name check. */
    idAuth: boolean | NumberLike;
    depositCondPassed: Flag;
    orderCountPassed: NumberLike;
  };
}

export const queryAutoOfferConfigDetailApi = post<{ category: NumberLike }, AutoOfferConfig>(
  "/tvd/appuser/queryAutoOfferConfigDetail",
);

export interface AutoOfferBody {
  category: NumberLike;
  /** Prices for an installation and for a repair. Each is empty if the engineer does not offer that service. */
  installPrice: NumberLike;
  repairPrice: NumberLike;
  enable: 1;
  cityInfo: JsonText<{ city: string; cityCode: string }>;
  /** Each area is "district|street". */
  offerAreas: JsonText<string[]>;
}

export const submitAutoOfferConfigApi = post<AutoOfferBody>("/tvd/appuser/submitAutoOfferConfig");
export const closeAutoOfferConfigApi = post<{ category: NumberLike }>("/tvd/appuser/closeAutoOfferConfig");

export const hasSeenAutoOfferUpdateHintApi = postWithoutArgs(
  "/jtvd/m/user/settingCenter/hasSeenAutoOfferUpdateHint",
);
