// Notices, rules and agreements.
import * as catalogue from "@/apis/catalogue";
import { answer, answerWithoutSignIn } from "../answer";
import { refuse } from "../refusal";
import { pageOf } from "../world/lists";
import { cardOf, fullText, noticeBoard, noticeNamed, ruleNamed, setLike } from "../world/noticeBoard";
import { NOTICES, PUSH_GUIDES } from "../world/notices";
import { ANNOUNCEMENTS, TAGS, type Article } from "../world/schoolTexts";

const countReading = (article?: Article) => {
  if (article) article.reads += 1;
};

export default [
  answerWithoutSignIn(catalogue.mobilePushSettingApi, () => PUSH_GUIDES),
  answer(catalogue.getSchoolIndexApi, () => ({
    trumpetList: ANNOUNCEMENTS.map((content) => ({ content })),
  })),
  answer(catalogue.getTagsListApi, () => TAGS),

  answer(catalogue.getNotifyListApi, ({ world, origin, body }) => {
    const { notices } = noticeBoard(world);
    return (body.page ? pageOf(notices, body) : notices).map((notice) => cardOf(notice, origin));
  }),
  answerWithoutSignIn(catalogue.getNotifyDetail, ({ world, engineer, origin, body }) => {
    const notice = noticeNamed(world, body.id);
    if (notice) return fullText(notice, origin, engineer);
    return NOTICES[body.id] ?? refuse("该公告不存在或已下架");
  }),
  answerWithoutSignIn(catalogue.setNotifyRead, ({ world, body }) =>
    countReading(noticeNamed(world, body.id)),
  ),
  answer(catalogue.notifyLikeApi, ({ world, engineer, body }) =>
    setLike(engineer, noticeNamed(world, body.id), true),
  ),
  answer(catalogue.notifyCancelLikeApi, ({ world, engineer, body }) =>
    setLike(engineer, noticeNamed(world, body.id), false),
  ),
  answer(catalogue.getNotifyLikeCountApi, ({ world, body }) => ({
    likeCount: noticeNamed(world, body.id)?.likes ?? 0,
  })),

  answer(catalogue.getRuleListConfigApi, ({ world }) =>
    Object.fromEntries(Object.entries(noticeBoard(world).rules).map(([type, { name }]) => [type, name])),
  ),
  answer(catalogue.getRuleListApi, ({ world, origin, body }) => {
    const rules = noticeBoard(world).rules[body.type]?.rules ?? [];
    return { list: pageOf(rules, body).map((rule) => cardOf(rule, origin)) };
  }),
  answerWithoutSignIn(catalogue.getRuleDetailApi, ({ world, origin, body }) =>
    fullText(ruleNamed(world, body.id) ?? refuse("该规则不存在或已下架"), origin),
  ),
  answerWithoutSignIn(catalogue.setRuleReadApi, ({ world, body }) => countReading(ruleNamed(world, body.id))),
];
