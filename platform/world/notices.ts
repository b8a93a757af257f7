import type { Notice } from "@/apis/catalogue/notices";

type Chapter = [heading: string, ...lines: string[]];

export const chapters = (...all: Chapter[]) =>
  all
    .map(([heading, ...lines]) => `<h3>${heading}</h3>${lines.map((line) => `<p>${line}</p>`).join("")}`)
    .join("");

const agreement = (title: string, ...articles: Chapter[]): Notice => ({
  title,
  createTime: "2024-05-20 09:30:00",
  content: chapters(
    ...articles.map(([heading, ...lines], index): Chapter => [
      `第${"一二三四五六"[index]}条 ${heading}`,
      ...lines,
    ]),
  ),
});

const partnerRegistration = agreement(
  "ziv注册教程",
  ["下载", "在手机应用市场搜索“ziv”，安装后用本人手机号注册。"],
  ["实名", "按页面提示完成实名认证，并选择服务类目和服务城市。"],
  ["截图", "打开“我的”页面，确认四项均已通过后截图，回到本页上传。"],
);

/**
 * Notices that no list contains: the app opens them by number. 21 and 39 are the same notice: the app opens 21 on the
 * production servers and 39 on all others.
 */
export const NOTICES: Record<string, Notice> = {
  21: partnerRegistration,
  39: partnerRegistration,
  26: agreement(
    "Qelvano工程师服务协议",
    [
      "服务范围",
      "工程师通过平台承接安装、维修、测量等上门服务订单，自主安排服务时间。",
      "平台提供订单信息、结算与客服支持。",
    ],
    [
      "服务规范",
      "接单后请在约定时间内联系客户并预约上门时间，如需改期应提前与客户确认。",
      "上门时请出示工牌、着装整洁，完工后清理现场并请客户验收。",
    ],
    [
      "费用与结算",
      "订单费用以平台展示为准，不得私自向客户收取订单以外的费用。",
      "订单核销并审核通过后，费用结算至工程师钱包。",
    ],
    ["信息保护", "客户的姓名、电话和地址仅可用于完成本次服务，不得留存或转告他人。"],
  ),
  27: agreement(
    "Qelvano诚信保证金条款",
    ["缴纳", "保证金用于保障服务质量，缴纳后可承接对应等级的订单。"],
    ["退还", "没有未完结订单和未处理投诉时，可随时申请退还。"],
  ),
  41: agreement(
    "预约操作说明",
    ["时限", "接单后2小时内联系客户，并在App内约定上门时间。"],
    ["改约", "需先与客户沟通一致，再修改上门时间。"],
  ),
  42: agreement(
    "异常挂起说明",
    ["适用情况", "客户暂时无法安装，或商品有问题。"],
    ["再次预约", "请在挂起所选的日期再次联系客户。"],
  ),
  86: agreement(
    "Qelvano师傅端隐私协议",
    ["收集的信息", "为派单、签到和结算，平台会使用您的位置、联系方式和收款账户。"],
    ["您的权利", "您可以随时查看、更正个人信息，或注销账号。"],
  ),
  153: agreement(
    "实时处罚规则",
    ["处罚情形", "爽约、私自加价、虚假打卡等行为经核实后，立即处罚。"],
    ["处罚方式", "按情节扣除服务分、暂停接单或罚款。"],
    ["申诉", "对处罚有异议，可在预警信息中提交申诉，平台在3个工作日内答复。"],
  ),
  174: agreement(
    "强制打卡教程",
    ["先检查", "打开手机定位和网络，走到客户家门口再试一次。"],
    ["强制打卡", "仍然失败时点“强制打卡”，拍摄门牌号和现场照片，由平台人工核对。"],
  ),
  231: agreement(
    "服务预警规则",
    [
      "预警等级",
      "提醒：服务数据低于同城平均水平。",
      "警告：再次违规将暂停接单。",
      "停单：期间不能接新订单。",
    ],
    ["解除", "停单到期后自动解除；有异议时，可在期限内申诉。"],
  ),
};

/** Notices of the web front end that explain the notification settings, by the phone's manufacturer. */
export const PUSH_GUIDES = {
  huawei: { id: 101, children: ["huawei", "honor"] },
  xiaomi: { id: 102, children: ["xiaomi", "redmi"] },
  oppo: { id: 103, children: ["oppo", "oneplus", "realme"] },
  vivo: { id: 104, children: ["vivo", "iqoo"] },
  all: { id: 105, children: [] },
};
