import { $apis } from "@/apis";
import { getLinkToMh5, onClickBannerSkip } from "@/common/utils";
import { $mAssetsPath } from "@/config/assets.config";
import { withLoadingMask } from "@/kit";
import CConfirm2 from "@/pages/common/dialogs/CConfirm2.vue";
import { openPage } from "./pages";
import type { Operation, Work } from "./work";
import { writeOffStart } from "./writeOffStart";

export const writeOff: Operation = async (work) => {
  const { orderNo, order } = work;
  if (order.partsNeedReturn && !(await putsReturnOff(work))) return;
  const { data: entry } = await withLoadingMask("请求中", () => $apis.canEnterWriteOffPage({ orderNo }));
  if (!work.isCurrentPage()) return;
  const start = writeOffStart(entry, order);

  if (start.page === "repairVideo") return work.askRepairVideo();
  if (start.page === "gongniuRepairPage") {
    return onClickBannerSkip({ link: getLinkToMh5({ page: start.page, orderNo }) });
  }
  if (start.page === "ysConsentSheet" && !(await agreesToSign(work))) return;
  const { category, orderType } = order;
  const content = "type" in start ? JSON.stringify({ data: [], type: start.type }) : undefined;
  openPage(start.page, () => ({ content, category, orderType }))(work);
};

const agreesToSign = async ({ ask }: Work) =>
  (await ask(CConfirm2, {
    imagePath: $mAssetsPath.submitSuccessPng,
    stringContent: "订单核销前需要客户签 服务告知书",
    singleBtnName: "去签字",
  })) === "onSingle";

/** Reminds the engineer to return old parts, with a button to the form. Returns whether they do that later. */
const putsReturnOff = async ({ ask, orderNo }: Work) =>
  (await ask(import("../components/PartsSentBackNotify.vue"), { orderNo })) === "later";
