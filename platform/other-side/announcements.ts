// Dialogs that open above the home tab.
import { html } from "hono/html";
import { announcementsFor } from "../world/announcements";
import type { Engineer } from "../world/engineers";
import { frontPage } from "../world/frontPage";
import { serviceAreasOf } from "../world/serviceAreas";
import { termsOf } from "../world/terms";
import type { World } from "../world/world";
import { named } from "./accounts";
import { choice, chosen, engineerChoice, namesOf } from "./fields";
import { control, type Section } from "./section";

const MATTERS: Record<string, { name: string; raise(engineer: Engineer, world: World): void }> = {
  campaigns: {
    name: "活动弹窗",
    raise: (engineer) =>
      (announcementsFor(engineer).popups = [
        {
          imgUrl: "furnitureActivity1.svg",
          title: "家具服务商招募",
          page: "recruitIndex",
          params: { category: 6 },
        },
        { imgUrl: "doorLockRecruit1.svg", title: "智能锁合作商招募", page: "recruitApply" },
      ]),
  },
  newcomer: {
    name: "新师傅欢迎礼",
    raise: (_, world) => (frontPage(world).running.marchInviteHint = 1),
  },
  fiveStars: {
    name: "客户五星好评",
    raise: (_, world) => (frontPage(world).running.customerFiveShareHint = 1),
  },
  newCategory: {
    name: "品类上新",
    raise: (engineer) => (announcementsFor(engineer).newCategory = "14"),
  },
  agreement: { name: "协议更新", raise: (engineer) => (termsOf(engineer).agreed = false) },
  tmallExam: { name: "天猫规则考试", raise: ({ info }) => (info.needTakeTmallRuleExam = 1) },
  jdExam: { name: "京东京造考试", raise: ({ info }) => (info.jdExamShow = 1) },
  registration: { name: "入驻资料不全", raise: ({ profile }) => (profile.address = "") },
  serviceArea: {
    name: "合约师傅未设服务区域",
    raise: (engineer) => {
      engineer.info.isContractService = 1;
      serviceAreasOf(engineer).info = {};
    },
  },
};

export default {
  title: "首页提醒",
  view: (world) =>
    html` <form data-do="announce">
      ${engineerChoice(world)} ${choice("提醒", "matter", "campaigns", namesOf(MATTERS))}
      <button>设置</button>
    </form>`,
  controls: {
    announce: control<{ mobile: string; matter: string }>(({ world, body }) => {
      const matter = chosen(MATTERS, body.matter);
      matter.raise(named(world, body.mobile), world);
    }),
  },
} satisfies Section;
