import type { EngineerLimits } from "@/apis/records/user";
import type { Engineer } from "./engineers";
import { slice } from "./slice";

const DAY_SECONDS = 24 * 60 * 60;

const noLimits = (): EngineerLimits => ({
  accept: { days: 0, time: 0 },
  grab: { days: 0, time: 0 },
  topCityAccept: { days: 0, time: 0 },
  tmallBlackEndDate: "",
  isInTmallBlackList: false,
  isInTmallNotSelfBlackList: 0,
  needAlipayEbppVerify: 0,
});

const FIRST: Record<string, EngineerLimits> = {
  13800000004: { accept: { days: 3, time: 3 * DAY_SECONDS } },
  13800000006: { tmallBlackEndDate: "2030-12-31", isInTmallBlackList: true },
};

/** What an engineer may not take at present. */
export const limitsOf = slice((engineer: Engineer) => ({ ...noLimits(), ...FIRST[engineer.mobile] }));
