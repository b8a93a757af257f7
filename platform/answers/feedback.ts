/*
 * Takes feedback from engineers, lists what they sent, and shows their area manager with a WeChat
 * code.
 */
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { qrPicture } from "../qrPicture";
import { areaManagerOf, FEEDBACK_KINDS, feedbackOf, takeFeedback } from "../world/feedback";

/**
 * Each listed record is copied before its picture keys become addresses, which leaves the stored
 * record unchanged.
 */
export default [
  answer(catalogue.feedbackConfigApi, () => ({ typeConfig: FEEDBACK_KINDS })),
  answer(catalogue.feedbackApi, ({ world, engineer, body }) => takeFeedback(world, engineer, body)),
  answer(catalogue.myFeedbackRecordsApi, ({ engineer, body, fileAddress }) => ({
    list: feedbackOf(engineer, body).map((record) => ({ ...record, pics: record.pics.map(fileAddress) })),
  })),
  answer(catalogue.queryAreaServiceManagerApi, async (call) => {
    const manager = areaManagerOf(call.engineer);
    // Without a manager the reply is an empty object, and no picture is made.
    if (!manager) return {};
    const { name, mobile, wechat } = manager;
    // The WeChat id serves both as the picture's file name and in its text.
    return {
      name,
      mobile,
      wechatCode: await qrPicture(call, `areaManager/${wechat}.png`, `微信号：${wechat}`),
    };
  }),
];
