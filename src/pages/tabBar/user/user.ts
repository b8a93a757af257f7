import type { EntryItem } from "@/apis/records/common";
import type { UserInfo } from "@/apis/records/user";
import { listOf, type ServerList } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { entriesOf, isEmpty } from "@/common/utils";
import { $mAssetsPath } from "@/config/assets.config";
import type { RouteKey } from "@/config/routes.config";
import type { Place } from "./places";

type User = Partial<UserInfo>;

const hasDeposit = ({ depositLevelName }: User) => String(depositLevelName).includes("保证金");
const isMember = ({ vipServiceFlag }: User) => vipServiceFlag === 1;

interface Tag {
  name: string;
  look: "gold" | "night" | "white";
  place: Place;
  holds(user: User): boolean;
}

const TAGS: Tag[] = [
  { name: "保证金", look: "gold", place: "depositIndex", holds: hasDeposit },
  { name: "会员", look: "night", place: "vip", holds: isMember },
  {
    name: "合约师傅",
    look: "white",
    place: "contractCategory",
    holds: ({ isContractService }) => Number(isContractService) === 1,
  },
];

/** Returns the engineer's tags, such as the one for members. */
export const tagsOf = (user: User = {}) => TAGS.filter(({ holds }) => holds(user));

interface Step {
  title: string;
  text: string;
  button: string;
  picture: string;
  look: "white" | "night" | "orange";
  page: RouteKey;
}

const managerStep = (name: string): Step => ({
  title: `区域经理 ${name}`,
  text: "有问题，随时找我",
  button: "去联系",
  picture: $mAssetsPath.avatar3Png,
  look: "white",
  page: "areaServicer",
});

const OFFERS: (Step & { isTaken(user: User): boolean })[] = [
  {
    title: "开通年卡会员",
    text: "多报价，享会员补贴",
    button: "去开通",
    picture: $mAssetsPath.vipCenter_iconPng,
    look: "night",
    page: "payVip",
    isTaken: isMember,
  },
  {
    title: "缴纳保证金",
    text: "接更多订单，客户更放心",
    button: "去缴纳",
    picture: $mAssetsPath.courseIcon2Png,
    look: "orange",
    page: "payDeposit",
    isTaken: hasDeposit,
  },
];

/** Returns the cards with the area manager and with offers that would bring more orders. */
export const nextSteps = (user: User = {}, managerName?: string): Step[] => [
  ...(managerName ? [managerStep(managerName)] : []),
  ...(isEmpty(user) ? [] : OFFERS.filter(({ isTaken }) => !isTaken(user))),
];

type EntryGroups = ServerList<{ name?: string; sub_type?: NumberLike; children?: ServerList<EntryItem> }>;

/**
 * Returns the engineer's tools, then the platform's. The chat with an assistant is left out, as it is shown elsewhere.
 */
export function toolGroups(groups?: EntryGroups) {
  const groupOf = (kind: number) => listOf(groups).find(({ sub_type }) => Number(sub_type) === kind);
  const [own, platforms] = [groupOf(1), groupOf(2)];
  return [
    { name: own?.name, entries: entriesOf(own) },
    { name: platforms?.name, entries: entriesOf(platforms).filter(({ isAIService }) => !isAIService) },
  ].filter(({ entries }) => entries.length);
}
