import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { pageOf } from "../world/lists";
import { broadcasts, currentBroadcast, liveRecord, setReminder } from "../world/live";

export default [
  answer(catalogue.queryCurrentLiveInfoApi, ({ world, engineer, origin }) => {
    const current = currentBroadcast(world);
    return current ? liveRecord(world, engineer, origin, current) : null;
  }),
  answer(catalogue.queryLiveReplayListApi, ({ world, engineer, origin, body }) => ({
    list: pageOf(broadcasts(world, body.type), body).map((one) => liveRecord(world, engineer, origin, one)),
  })),
  answer(catalogue.subscribeLiveApi, ({ engineer, body }) =>
    setReminder(engineer, body.roomid, body.opt === "add"),
  ),
];
