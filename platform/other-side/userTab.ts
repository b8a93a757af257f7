// Hints that appear when the engineer opens the user tab.
import { html } from "hono/html";
import type { Engineer } from "../world/engineers";
import { papersOf } from "../world/identity";
import { GUIDES, userTabOf } from "../world/userTab";
import { named } from "./accounts";
import { choice, chosen, engineerChoice, namesOf } from "./fields";
import { control, type Section } from "./section";

const MATTERS: Record<string, { name: string; raise(engineer: Engineer): void }> = {
  guides: {
    name: "新手引导",
    raise: (engineer) => (userTabOf(engineer).guides = [...GUIDES]),
  },
  avatar: { name: "上传真实头像", raise: (engineer) => (userTabOf(engineer).lacksAvatar = true) },
  portrait: { name: "补拍人像", raise: (engineer) => delete papersOf(engineer).portrait },
  rating: { name: "邀请评分", raise: (engineer) => (userTabOf(engineer).mayRate = true) },
  points: { name: "积分即将过期", raise: (engineer) => (userTabOf(engineer).losesPoints = true) },
};

export default {
  title: "“我的”页提醒",
  view: (world) =>
    html` <form data-do="remindOnUserTab">
      ${engineerChoice(world)} ${choice("提醒", "matter", "guides", namesOf(MATTERS))}
      <button>设置</button>
    </form>`,
  controls: {
    remindOnUserTab: control<{ mobile: string; matter: string }>(({ world, body }) =>
      chosen(MATTERS, body.matter).raise(named(world, body.mobile)),
    ),
  },
} satisfies Section;
