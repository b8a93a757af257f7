import type { RedirectQuery } from "@/apis/records/common";
import { getLinkToMh5, goOtherPage, type NavRequest, onClickBannerSkip } from "@/common/utils";
import { goViolationExam } from "@/common/violationExam";
import type { Controls } from "./controls";
import { samples } from "./samples";

interface WebPage {
  page: string;
  /** Parameters for the web page's address. */
  parameters?: Record<string, unknown>;
  /** Title and colours for the web container. */
  query?: RedirectQuery;
}

const canvas = { title: "canvas分享页", hasTitle: true };

const webPages: Record<string, WebPage> = {
  帮助中心: { page: "schoolHelpCenterNew" },
  水泵活动: { page: "pumps20260313" },
  打卡环境检测: { page: "generateDodEnvironment", parameters: { orderNo: samples.orderNo, category: 1 } },
  地址变更通知: { page: "changeAddressNoticeList" },
  网页上传: { page: "uploadFile" },
  "618活动": { page: "activity2025061801", query: { color: "#65AFFB", fontColor: "#ffffff" } },
  标题栏颜色: { page: "evalShare", query: { ...canvas, color: "#ff0000", fontColor: "#ffffff" } },
  评价分享: { page: "evalShare", query: canvas },
  画布: { page: "canvasTest", query: canvas },
  门锁改价: { page: "doorLockPriceChange", query: { title: "doorLockPriceChange", hasTitle: true } },
  网页测试页: { page: "test" },
};

const openWebPage = ({ page, parameters, query }: WebPage) =>
  onClickBannerSkip({ link: getLinkToMh5({ page, ...parameters }), query });

const luckyDraw = {
  routeName: "luckyDrawIndex",
  pageName: "幸运大转盘",
  query: { a: "324", asas: "usriefgiug" },
};

const openSurvey = () =>
  goOtherPage({
    path: "webView",
    query: { src: samples.survey, title: "问卷调查", content: JSON.stringify(luckyDraw) },
  });

const buttons = <Target>(targets: Record<string, Target>, open: (target: Target) => unknown): Controls =>
  Object.fromEntries(Object.entries(targets).map(([name, target]) => [name, () => open(target)]));

export const webPageControls: Controls = {
  ...buttons(webPages, openWebPage),
  ...buttons({ 公告: samples.noticeDetail, AI客服: samples.aiChat, AI助手: samples.aiAgent }, (link) =>
    onClickBannerSkip({ link }),
  ),
  问卷: openSurvey,
};

const nativePages: Record<string, NavRequest> = {
  试卷详情: { path: "testPaperDetail", query: { id: 22 } },
  服务地址: { path: "serviceAddress" },
  注册类型: { path: "regType", jumpMethod: "redirectTo" },
  锁体确认: { path: "ysLockInfoRecord", query: { orderNo: samples.orderNo } },
  已下线页面: { path: "getQlvn" },
  幸运大转盘: { path: "luckyDrawIndex" },
  组队邀请: { path: "inviteFormTeamIndex" },
  海报: { path: "painter" },
  邀请商家: { path: "inviteFirm" },
};

export const nativePageControls: Controls = {
  ...buttons(nativePages, goOtherPage),
  违规考试: goViolationExam,
};
