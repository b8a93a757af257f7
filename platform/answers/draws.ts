/*
 * Answers the calls of the prize draws: campaigns named by a code in the request, the wheel and
 * the grid. They share the same functions for remaining draws, wins and winners, and differ in the
 * campaign they pass and in the field names of their replies. Coded campaigns draw cash, while the
 * wheel and the grid draw prizes from their own lists.
 */
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { refuse } from "../refusal";
import { addressesOf } from "../world/addresses";
import {
  campaignConfig,
  CAMPAIGNS,
  drawCash,
  drawPrize,
  drawsLeft,
  invitees,
  offerTimes,
  winners,
  winsOf,
  type Campaign,
} from "../world/draws";
import { GRID, pictureOf, WHEEL } from "../world/prizes";
import { timeText } from "../world/times";

/**
 * Turns the code from the request into a Campaign for the handlers below; a code that is not in
 * CAMPAIGNS goes to refuse, with a text asking for an app update.
 */
const known = (code: string): Campaign =>
  code in CAMPAIGNS ? (code as Campaign) : refuse("没有这个活动，请更新App后重试");

/**
 * The wheel and grid calls pass a fixed campaign, so they need no check by known. A wheel prize
 * without a level gets "" both in the prize list and in the reply to a draw, which keeps the two
 * consistent. For the grid, hasReceiveAddress is 1 as soon as the engineer has one address, and 0
 * with none.
 */
export default [
  // Campaigns that are identified by their code

  answer(catalogue.getLotteryConfigApi, ({ world, body }) => campaignConfig(world, known(body.activity))),
  answer(catalogue.getEngineerLotteryInfoApi, ({ world, engineer, body }) => ({
    remainLotteryNum: drawsLeft(world, engineer, known(body.activity)),
    lotteryRecords: winsOf(engineer, known(body.activity)),
  })),
  answer(catalogue.getLotteryReportsApi, ({ world, body }) => ({
    reports: winners(world, known(body.activity)).map((prize) => ({ prize })),
  })),
  answer(catalogue.lotteryApi, ({ world, engineer, body }) =>
    drawCash(world, engineer, known(body.activity)),
  ),
  answer(catalogue.getInviteRecordsApi, ({ world, engineer }) => ({ records: invitees(world, engineer) })),

  // The wheel, on which engineers draw for their offers

  answer(catalogue.appofferlotteryGetActivityInfoApi, ({ world, origin }) => {
    // The wheel takes its dates from the same configuration function as the coded campaigns, then
    // sends them as start and end.
    const { beginDate, endDate } = campaignConfig(world, "wheel");
    return {
      duration: { start: beginDate, end: endDate },
      prizes: WHEEL.map((prize) => ({
        level: prize.level ?? "",
        prize: prize.name,
        pic: pictureOf(world, origin, prize),
        type: prize.isThing ? "实物" : "虚拟",
      })),
    };
  }),
  answer(catalogue.appofferlotteryGetOfferLotteryNumApi, ({ world, engineer }) => ({
    leftLotteryNum: drawsLeft(world, engineer, "wheel"),
  })),
  answer(catalogue.appofferlotteryGetReportLotteryArrApi, ({ world }) => ({
    lotteryArr: winners(world, "wheel"),
  })),
  answer(catalogue.appofferlotteryGetOfferLotteryApi, ({ world, engineer }) => ({
    prizeLevel: drawPrize(world, engineer, "wheel").level ?? "",
  })),
  answer(catalogue.appofferlotteryGetLotteryListApi, ({ engineer }) => winsOf(engineer, "wheel")),
  answer(catalogue.appofferlotteryGetOfferRecordsApi, ({ world, engineer }) =>
    offerTimes(world, engineer).map((at) => ({ create_time: timeText(at) })),
  ),

  // The grid of the limited-time campaign for offers

  answer(catalogue.marchOfferActivityDetailApi, ({ world, engineer, origin }) => ({
    lotteryTimes: drawsLeft(world, engineer, "grid"),
    hasReceiveAddress: addressesOf(engineer).length ? 1 : 0,
    lotteryGoods: GRID.map((prize) => ({ name: prize.name, pic: pictureOf(world, origin, prize) })),
  })),
  answer(catalogue.marchLotteryApi, ({ world, engineer }) => ({
    goodName: drawPrize(world, engineer, "grid").name,
  })),
  answer(catalogue.marchOfferLotteryRecordApi, ({ engineer }) =>
    winsOf(engineer, "grid").map(({ prizeName, createTime }) => ({
      goodName: prizeName,
      create_time: createTime,
    })),
  ),
];
