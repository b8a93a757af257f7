// Brelo coins, the coin shop, and cash rewards of a campaign.
import { html } from "hono/html";
import { cashBackDesk, cashBackProgress } from "../world/cashBack";
import { coinsOf, coinTeams, otherMoves } from "../world/coins";
import { coinShop } from "../world/coinShop";
import { GRID } from "../world/prizes";
import { named } from "./accounts";
import { button, choice, engineerChoice } from "./fields";
import { control, type Section } from "./section";

export default {
  title: "Brelo币和返现",
  view: (world) =>
    html` <form data-do="giveCoins">
        ${engineerChoice(world)}
        <label>Brelo币 <input name="coin" inputmode="numeric" value="1000" /></label>
        <button>发放</button>
      </form>
      <form data-do="settleCoinDraw">
        ${choice("商城下一次抽中", "goodName", "", Object.fromEntries(GRID.map(({ name }) => [name, name])))}
        <button>设置</button>
      </form>
      <p>
        可加入的队伍：${coinTeams(world)
          .map(({ name, code }) => `${name} ${code}`)
          .join("、")}
      </p>
      <p>
        返现奖励 ${button("停止领取", "openCashBack", { isOpen: false })}
        ${button("开放领取", "openCashBack", { isOpen: true })}
      </p>`,
  controls: {
    giveCoins: control<{ mobile: string; coin: number }>(({ world, body }) => {
      otherMoves(named(world, body.mobile)).push({
        type: "活动赠送",
        coin: Number(body.coin),
        at: world.now(),
      });
    }),
    settleCoinDraw: control<{ goodName: string }>(({ world, body }) => {
      coinShop(world).nextDraw = body.goodName;
    }),
    openCashBack: control<{ isOpen: boolean }>(({ world, body }) => {
      cashBackDesk(world).isOpen = Boolean(body.isOpen);
    }),
  },
  reads: {
    coins: (world) =>
      Object.fromEntries(world.engineers.map((engineer) => [engineer.mobile, coinsOf(world, engineer)])),
    cashBack: (world) =>
      Object.fromEntries(
        world.engineers.map((engineer) => [engineer.mobile, cashBackProgress(world, engineer)]),
      ),
  },
} satisfies Section;
