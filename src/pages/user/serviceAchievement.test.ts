import { expect, test } from "vitest";
import { $mAssetsPath } from "@/config/assets.config";
import { medalsIn } from "./serviceAchievement";

test("lists the medals in the servers' order, each with the picture of its state", () => {
  const medals = medalsIn({
    telecomService: 3,
    cityService: "0",
    gone: 1,
    depositService: 9,
    projectService: null,
  });
  expect(medals.map(({ name, isEarned, image }) => [name, isEarned, image])).toEqual([
    ["电信区域服务商", true, $mAssetsPath.telecomService3Png],
    ["城市服务商", false, $mAssetsPath.cityService0Png],
    ["合约保证金", true, $mAssetsPath.depositServicetruePng],
    ["工程师傅", false, $mAssetsPath.projectServicefalsePng],
  ]);
});
