import { webFrontEnd } from "@/common/utils";
import { $mServices } from "@/config/services.config";

const settings = import.meta.env;

/** Sample data for the developers' pages. The addresses can be set when the app is built. */
export const samples = {
  orderNo: "20240520093000",
  mobile: settings.APP_TEST_MOBILE || "13800000001",
  sms: "您好，您的安装订单已由陈师傅接单，他将尽快与您联系。查看进度：https://localhost/order",
  payKey: "abcdefghijklmnopqrstuvwx1234",
  kernel: { version: 46515, url: settings.APP_TEST_KERNEL_PACKAGE || "" },
  appPackage: settings.APP_TEST_APP_PACKAGE || "",
  survey: settings.APP_TEST_SURVEY_ADDRESS || `${webFrontEnd()}/tvd/mh5/?page=survey`,
  doorSignInPage: settings.APP_TEST_DOOR_SIGN_IN || `${webFrontEnd()}/tvd/mh5/?page=doorSignIn`,
  backOfficeOrder: settings.APP_TEST_BACK_OFFICE_ORDER || `${webFrontEnd()}/tvd/mh5/?page=backOfficeOrder`,
  noticeDetail: `${webFrontEnd()}/tvd/mh5/pages/appnewWeb/common/notifyDetail?id=43`,
  aiChat: $mServices.aiChatAddress,
  aiAgent: $mServices.aiAgent.address,
  share: {
    url: "/tvd/appnew/pages/tabBar/home/home",
    title: "Qelvano",
    desc: "这是描述",
    smallRoutineUrl: "/pages/order/todoList",
    imageUrl: "/tvd/appnew/static/imgs/icon_invite_bg.png",
  },
  contract: `
    <p>开通<b style="color:#fc6a3c">晾衣机安装</b>服务前，请先签署合作协议。</p>
    <p>· 基础安装 80 元/台</p>
    <p>· 高层加收 20 元/台</p>
    <p><b style="color:#4666fd">【立即开通】</b></p>`,
};
