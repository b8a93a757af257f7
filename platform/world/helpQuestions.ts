// Frequently asked questions.

interface Question {
  /**
   * Must be unique. In the list below the hundreds digit repeats `type`, as in 201 for type 2, but
   * nothing checks this, so keep both in step when adding a question.
   */
  id: number;
  /** Topic of the question: 1 fees, 2 orders, 3 account, 4 rules, 5 problems. */
  type: number;
  /**
   * Plain text, unlike `content`: tags belong only in the answer.
   */
  title: string;
  /** The answer to the question, as HTML. */
  content: string;
}

/**
 * Entries are grouped by type with ascending ids. Answers are complete HTML fragments, so close
 * every tag and escape special characters. They also quote rules, such as the 7 days before a fee
 * can be withdrawn, as fixed text that doesn't follow changes elsewhere.
 */
export const QUESTIONS: Question[] = [
  {
    id: 101,
    type: 1,
    title: "订单完成后，服务费什么时候到账？",
    content:
      "<p>商家验收通过后开始结款，服务费先进入<b>冻结余额</b>。</p><p>7 天内没有客户投诉，自动转为可用余额，可以提现。</p>",
  },
  {
    id: 102,
    type: 1,
    title: "上门后发现要加收费用，怎么申请？",
    content:
      "<ol><li>打开订单，点“申请附加费”。</li><li>选择费用项目，拍下现场照片。</li><li>客户或商家同意后再施工。</li></ol><p>没有申请的费用，<b>不能</b>向客户收取。</p>",
  },
  {
    id: 103,
    type: 1,
    title: "提现为什么扣了手续费？",
    content: "<p>手续费和税费按提现页显示的比例收取，提交前可以看到实际到账金额。</p>",
  },
  {
    id: 201,
    type: 2,
    title: "客户联系不上，还没有约好上门时间，订单快超时了应该怎么处理？",
    content:
      "<p>先在订单里拨打客户电话，系统会保留通话记录。</p><p>三次无人接听，可以提交<b>预约失败</b>，第二天再联系，不算超时。</p>",
  },
  {
    id: 202,
    type: 2,
    title: "怎样改约上门时间？",
    content: "<p>与客户沟通一致后，在订单里点“修改预约”，选择新的时间段。</p>",
  },
  {
    id: 301,
    type: 3,
    title: "换了手机号，怎么修改？",
    content: "<p>进入“我的 › 设置 › 更换手机号”，用新手机号收验证码即可。</p>",
  },
  {
    id: 302,
    type: 3,
    title: "忘记提现密码怎么办？",
    content: "<p>进入“提现密码”，用短信验证码重新设置。</p>",
  },
  {
    id: 401,
    type: 4,
    title: "爽约会有什么处罚？",
    content:
      "<table><tr><th>本月次数</th><th>处罚</th></tr><tr><td>第 1 次</td><td>罚款 50 元</td></tr><tr><td>第 3 次</td><td>暂停接单 3 天</td></tr></table><p>有特殊情况，请在上门前改约。</p>",
  },
];
