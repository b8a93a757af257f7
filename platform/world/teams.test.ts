// @vitest-environment node
import { beforeEach, expect, test } from "vitest";
import type { Engineer } from "./engineers";
import { assign } from "./ownOrders/assignment";
import { ownOrder } from "./ownOrders/moves";
import { addOwnOrder } from "./ownOrders/seed";
import { createGroup } from "./teamGroups";
import { changeLevel, createTeam, joinTeam, codeOf, rolesOf, teams } from "./teams";
import { createWorld, type World } from "./world";

let world: World;
let chen: Engineer;
let wang: Engineer;
let zhao: Engineer;
let sun: Engineer;
let li: Engineer;
beforeEach(() => {
  world = createWorld();
  [chen, , , li, wang, zhao, sun] = world.engineers;
});

const roles = (engineer: Engineer) => rolesOf(world, engineer).map(({ roleName }) => roleName);

test("gives engineers the roles that they have in their teams, as long as they have them", () => {
  expect(roles(zhao)).toEqual(["派单员", "工程师"]);
  changeLevel(world, wang, zhao.id, "normalEngineer");
  expect(roles(zhao)).toEqual(["工程师"]);

  expect(roles(sun)).toEqual(["工程师"]);
  createTeam(world, sun, "立新服务部", "文三路 1 号");
  createGroup(world, sun, { groupName: "锁具组", headmanId: sun.id, memberIdList: "[]" });
  expect(roles(sun)).toEqual(["服务商", "组长", "派单员", "工程师"]);
});

test("shows an order that a team has assigned only to that team, also if two teams have the same members", () => {
  const [own] = teams(world);
  for (const member of [wang, li]) joinTeam(world, member, codeOf(own));
  const { orderNo } = addOwnOrder(world, wang, { stage: "accepted" });
  assign(world, wang, orderNo, li.mobile);
  chen.info.appRole = "service";
  expect(ownOrder(world, wang, orderNo)).toBeDefined();
  expect(() => ownOrder(world, chen, orderNo)).toThrow("没有找到该订单");
});
