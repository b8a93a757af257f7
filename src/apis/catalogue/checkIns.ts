import { postWithoutArgs } from "../endpoint";

export const dayAttend = postWithoutArgs("/tvd/appuser/dayAttend");
export const monthAttendInfo = postWithoutArgs("/tvd/appuser/monthAttendInfo");
