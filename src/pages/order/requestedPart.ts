// The parts that engineers can request from the manufacturer, as configured by the back office.
import type { PartsRequest, PartsRequestBody } from "@/apis/catalogue";
import type { OrderConfig } from "@/apis/records/user";
import { listOf, type ServerList } from "@/apis/serverList";
import { getObject } from "@/common/utils/files";

interface PartType {
  code: string;
  name: string;
  /** Text that asks for the size or description while it is missing. */
  hint: string;
  sizes: string[];
  /** Whether the part needs a description instead of a size. */
  isDescribed: boolean;
}

/** The back office's name for parts that are not in the list. */
const OTHER = "other";

export function partTypes({ applyPartsList }: OrderConfig): PartType[] {
  const { titleList, holderList, ...sizes } = applyPartsList ?? {};
  return Object.entries<string>(titleList ?? {}).map(([code, name]) => ({
    code,
    name: name === OTHER ? "其他" : name,
    hint: holderList?.[name] || (name === OTHER ? "请描述需要的配件" : "请选择规格"),
    sizes: name === OTHER ? [] : listOf(sizes[name] as ServerList<string>),
    isDescribed: name === OTHER,
  }));
}

/** Returns whether the servers have this request. Its photos identify it, because each request has its own. */
export const isOnRecord = ({ remark, pics }: PartsRequestBody, { partsDetail }: PartsRequest) =>
  partsDetail?.remark === remark && JSON.stringify(listOf(partsDetail.pics).map(getObject)) === pics;
