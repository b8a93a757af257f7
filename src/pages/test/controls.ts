import { $apis } from "@/apis";
import { installApp, isTrustedPackage, downloadPackage } from "@/common/appInstaller";
import { sendError } from "@/common/errorHandler";
import {
  appFormatSize,
  clearAppCache,
  clearAppUserData,
  enterMiniProgram,
  getLocationAddressName,
  objParseUrlAndParam,
  sendSms,
  toast,
  useH5CustomerService,
  useWxChatPay,
  weChatSignInFailure,
} from "@/common/utils";
import { aliScan } from "@/config/aliScan";
import { deviceinfo } from "@/config/deviceinfo";
import { defaultH5CustomerServiceImageUrl } from "@/config/map/orders";
import { $push } from "@/config/push";
import { $mServices } from "@/config/services.config";
import { messageOf, phone, showToast } from "@/kit";
import { frontendSetPoint, withoutGaps } from "@/utils/frontendSetPoint";
import { loadKernel } from "@/utils/updateX5Core";
import { samples } from "./samples";

/** The buttons of the test page: what each does, by its label. */
export type Controls = Record<string, () => unknown>;

export const pushControls: Controls = {
  注册推送: $push.registerPush,
  注册厂商推送: $push.registerThirdPush,
  读取设备ID: $push.getRegisterId,
  创建通知渠道: $push.initCreateNotificationChannel,
  通知权限: $push.isNotificationEnabled,
  通知设置: $push.goNotificationSettings,
  推送日志: $push.registerLog,
  厂商推送日志: $push.registerThirdLog,
  日志级别: () => $push.setLogLevel(),
};

const MINUTE = 60_000;

async function onClickChangeAuth() {
  const start = Date.now() + 10 * MINUTE;
  const event = { title: "会议", description: "UTS 日历测试", location: "", remindMinutes: 10 };
  try {
    await phone.calendar.addEvent({ ...event, start, end: start + 50 * MINUTE });
    showToast("已添加到日历", { icon: "success" });
  } catch (failure) {
    showToast(messageOf(failure));
  }
}

async function reportAddress() {
  const { addressStr, latitude, longitude } = await getLocationAddressName();
  sendError({ 报错类型: "实际定位查询", 定位地址信息: addressStr, 定位坐标: `${latitude},${longitude}` });
}

export const deviceControls: Controls = {
  扫码: async () => toast(await aliScan()),
  通知权限检查: deviceinfo.checkNotificationRight,
  加载浏览器内核: () => loadKernel(samples.kernel.version, samples.kernel.url),
  添加日历: onClickChangeAuth,
  选择地点: () => phone.location.choose(),
  上报定位地址: reportAddress,
  上报设备信息: () => $apis.pointUserSetForAppnewApi(withoutGaps(phone.system.info())),
  缓存大小: appFormatSize,
};

async function downloadApk() {
  const path = isTrustedPackage(samples.appPackage) ? await downloadPackage(samples.appPackage) : null;
  return path !== null && installApp(path, "apk");
}

export const storageControls: Controls = {
  清理缓存: clearAppCache,
  清除应用数据: clearAppUserData,
  下载并安装: downloadApk,
};

const productCard = {
  visible: true,
  time: "agent",
  actionText: "发送",
  autoCardSend: false,
  title: "这是标题",
  sub_title: "订单号: xxxxxxxxxxxxxx",
  img: defaultH5CustomerServiceImageUrl,
  target: "",
  tags: [{ label: "查看详情", url: samples.backOfficeOrder, showRange: "seats" }],
  showCardInfoMsg: 1,
};

async function onClickWXLogin() {
  const signIn = await phone.wechatSignIn().catch((failure) => toast(weChatSignInFailure(failure)));
  return signIn && $apis.ksrGetUuidByCodeApi({ code: signIn.code });
}

const openThirdWXChat = () =>
  phone.launchMiniProgram({
    id: $mServices.surveyProgramId,
    type: 0,
    path: "pages/survey/index?sid=11304194&hash=d103&navigateBackMiniProgram=true",
  });

export const serviceControls: Controls = {
  发送订单卡片: () => useH5CustomerService({ productInfo: productCard }),
  发送短信: () => sendSms(samples.mobile, samples.sms),
  微信支付: () => useWxChatPay(samples.payKey),
  公众号授权: () => $apis.checkAuthTvdGzhApi(),
  打开小程序: () => enterMiniProgram(),
  问卷小程序: openThirdWXChat,
  微信授权: onClickWXLogin,
  支付宝支付: () => phone.pay({ provider: "alipay", orderInfo: "orderInfo" }),
};

function generateDodH5() {
  const exParams = encodeURIComponent(JSON.stringify({ identifyTaskId: "", workerId: "" }));
  const parameters = { exParams, type: 2, serviceObject: "qlvn" };
  console.log(objParseUrlAndParam(samples.doorSignInPage, parameters));
}

function testError() {
  throw new Error("33243234");
}

export const reportControls: Controls = {
  埋点: () => frontendSetPoint({ type: "test", remark: "这是一个埋点备注", pointData: { a: "asdasd" } }),
  错误日志: () => $apis.staticError({ msg: "test" }),
  抛出错误: testError,
  打卡网页地址: generateDodH5,
};
