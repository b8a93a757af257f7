import { expect, test } from "vitest";
import { videoRefusal } from "./videoUpload";

const MB = 1024 * 1024;

test.each([
  [3, 80 * MB, {}, ""],
  [10, 1, {}, ""],
  [2.9, 1, {}, "视频时长小于3秒,请增加视频时长再试"],
  [10.5, 1, {}, "视频时长超过10秒,请缩短视频时长再试"],
  [99, 80 * MB + 1, {}, "视频大小超过80M,请减少视频时长再试"],
  [5, 900 * MB, { maxSize: 0 }, ""],
  [NaN, 5 * MB, {}, ""],
  [NaN, 81 * MB, {}, "视频大小超过80M,请减少视频时长再试"],
  [9, 9 * MB, { maxSize: "9", minDuration: "3", maxDuration: "12" }, ""],
])("refusal of a video of %s s and %s bytes with the limits %j: %j", (duration, size, limits, refusal) => {
  const standard = { maxSize: 80, minDuration: 3, maxDuration: 10 };
  expect(videoRefusal({ duration, size }, { ...standard, ...limits })).toBe(refusal);
});

test("says how to record a smaller video on phones that don't compress it", () => {
  const limits = { maxSize: 80, minDuration: 3, maxDuration: 10 };
  expect(videoRefusal({ duration: 9, size: 81 * MB }, limits, true)).toMatch(
    /^视频大小超过80M.*调低视频分辨率$/,
  );
});
