import { $apis } from "@/apis";
import type { SchoolCard } from "@/apis/catalogue";
import { usePaging } from "@/common/loading";
import { onShow, reportProgramError } from "@/kit";
import { useCardOpening } from "./cards";

/** Loads the platform's notices: all of them, or page by page if `size` is given. */
export function useNotices(size = Infinity) {
  const list = usePaging(
    async (page) => (await $apis.getNotifyListApi(size < Infinity ? { page, pageSize: size } : {})).data,
    { size },
  );
  const { change, open } = useCardOpening(list.rows);
  /** The notice opened last. Its likes are loaded again on return, because the engineer may have liked it. */
  let opened: SchoolCard["id"] | undefined;

  function openNotice(id: SchoolCard["id"]) {
    opened = id;
    open(id, { path: "notifyDetail", query: { id } });
  }

  async function refreshLikes(id: SchoolCard["id"]) {
    const { data } = await $apis.getNotifyLikeCountApi({ id });
    change(id, () => ({ likeCount: data.likeCount }));
    if (opened === id) opened = undefined;
  }
  onShow(() => opened !== undefined && refreshLikes(opened).catch(reportProgramError));
  return { list, openNotice };
}
