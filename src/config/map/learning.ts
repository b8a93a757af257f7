/** Texts and courses of the page for studying before an exam, by the `content` parameter of that page. */
export const courseListAddExam = {
  acceptOrder: {
    title: "相关考试",
    topName: "考前学习",
    bottomName: "开始考试",
    examTitle: "平台相关规则考试",
    courseIds: {
      40: "订单推送规则",
      41: "服务操作规则",
      7: "如何预约",
      8: "如何进行异常挂起、预约失败、改约",
      15: "订单结算流程与规则",
    },
  },
} as const;

/** The values of `activity` in the requests of the prize draws. */
export const activityInfo = {
  flipDraw: "inviteEngineer220624",
  guaguaCard: "furnitureFinish220624",
} as const;
