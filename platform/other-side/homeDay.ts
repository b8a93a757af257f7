// Shows an engineer all dialogs of the home tab, one after the other.
import { html } from "hono/html";
import { askToConfirm } from "../world/confirmations";
import { changeLimits } from "../world/limits";
import { outside } from "../world/phones";
import { named } from "./accounts";
import announcements from "./announcements";
import { engineerChoice } from "./fields";
import reminders from "./reminders";
import { control, type Section } from "./section";

/**
 * These names are passed to the `announce` control as `matter`, in this order, so they must be
 * ones that it knows.
 */
const ANNOUNCED = [
  "registration",
  "tmallExam",
  "agreement",
  "newCategory",
  "serviceArea",
  "campaigns",
  "newcomer",
  "fiveStars",
];
/**
 * The same for the `remind` control, which takes the name in the field `of`.
 */
const REMINDED = ["exam", "orderStop", "visit", "score", "week"];

export default {
  title: "最忙的一天",
  view: (world) =>
    html` <form data-do="busyDay">
      ${engineerChoice(world)}
      <button>首页弹窗全部来一遍</button>
    </form>`,
  controls: {
    /** Triggers every dialog that the platform controls. Those about the phone's permissions are missing. */
    busyDay: control<{ mobile: string }>((call) => {
      const { world, body } = call;
      const { mobile } = body;
      // Looked up before anything is triggered, so if the lookup fails, no dialog has been
      // prepared.
      const engineer = named(world, mobile);
      // Runs the controls of the other sections instead of repeating their work. The call is
      // copied with a new body, so they see the same world and phone.
      for (const matter of ANNOUNCED) announcements.controls.announce({ ...call, body: { mobile, matter } });
      // The first `of` is the variable, named like the field it fills; the second belongs to the
      // loop.
      for (const of of REMINDED) reminders.controls.remind({ ...call, body: { mobile, of } });
      askToConfirm(engineer, {
        screen: "home",
        title: "高温提醒",
        content: "<p>今日气温超过 <b>35℃</b>，上门途中请注意防暑。</p>",
        sureName: "我知道了",
        cancelName: "",
      });
      // One day, given in days and as 86400 seconds, like `grabLimit` in the order hall.
      changeLimits(world, engineer, { grab: { days: 1, time: 24 * 60 * 60 } });
      engineer.info.showEngineerLimitedInfoFlag = true;
      // Unlike the steps above, this takes no engineer: it changes a state of the whole world.
      outside(world).followsAccount = "no";
    }),
  },
} satisfies Section;
