/** What an engineer may ask the manufacturer for, as the back office has set it up. */
import type { PartsRequest, PartsRequestBody } from "@/apis/catalogue";
import type { OrderConfig } from "@/apis/records/user";
import { listOf, type ServerList } from "@/apis/serverList";
import { getObject } from "@/common/utils/files";

interface PartType {
  code: string;
  name: string;
  /** Said while its size or description is missing. */
  hint: string;
  sizes: string[];
  /** It has a description in place of a size. */
  isDescribed: boolean;
}

/** The back office's name of the type that is none of the others. */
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

/** Whether the servers hold this request; its photos belong to no other. */
export const isOnRecord = ({ remark, pics }: PartsRequestBody, { partsDetail }: PartsRequest) =>
  partsDetail?.remark === remark && JSON.stringify(listOf(partsDetail.pics).map(getObject)) === pics;
