import { postBare } from "../endpoint";

export const dayAttend = postBare("/tvd/appuser/dayAttend");
export const monthAttendInfo = postBare("/tvd/appuser/monthAttendInfo");
