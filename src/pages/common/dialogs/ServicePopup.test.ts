import { flushPromises, mount } from "@vue/test-utils";
import { beforeEach, expect, test, vi } from "vitest";
import { h, toHandlerKey } from "vue";
import { $mAssetsPath } from "@/config/assets.config";
import { pageKey } from "@/kit/pages/hooks";
import ServicePopup from "./ServicePopup.vue";

/** The requests that the popup has sent and the events that it has emitted, in order. */
const told = vi.hoisted((): unknown[][] => []);
const network = vi.hoisted(() => ({ isDown: false }));

vi.mock("@/apis", async () => {
  const { regionsBelow } = await import("#platform/world/regions");
  return {
    $apis: {
      editServiceBaseInfo: async (body: object) => void told.push(["save", ...Object.values(body)]),
      getDistrictInfo: async ({ districtId }: { districtId: string }) => {
        if (network.isDown) throw { errMsg: "request:fail", isNetworkFailure: true };
        return { data: { result: regionsBelow(districtId) } };
      },
    },
  };
});

beforeEach(() => void (told.length = 0));

const events = (ServicePopup as unknown as { emits: string[] }).emits;

/**
 * Opens the popup and runs the steps: "=text" fills in the field, "online" ends a network failure, any other step taps the last button with that
 * label (an earlier one may be part of the breadcrumb). Returns requests and events.
 */
async function use(props: object, steps: string[]) {
  const listeners = events.map((name) => [
    toHandlerKey(name),
    (payload: unknown) => told.push([name, payload]),
  ]);
  const page = mount(() => h(ServicePopup, { showPopup: true, ...props, ...Object.fromEntries(listeners) }), {
    attachTo: "body",
    global: {
      provide: { [pageKey as symbol]: { key: 1, options: {}, hooks: new Map(), outdated: new Map() } },
      mocks: { $mAssetsPath },
    },
  });
  await flushPromises();
  for (const step of steps) {
    if (step === "online") network.isDown = false;
    else if (step.startsWith("=")) await page.get("input, textarea").setValue(step.slice(1));
    else
      await page
        .findAll("button")
        .findLast((button) => button.text() === step)
        ?.trigger("click");
    await flushPromises();
  }
  page.unmount();
  return told;
}

const closed = ["update:showPopup", false];
const saved = (keyword: string, value: string) => [["save", keyword, value], closed, ["getConfig", keyword]];
const westLake = ["浙江省", "杭州市", "西湖区"];
const hangzhou = { province: { name: "浙江省", code: "11" }, city: { name: "杭州市", code: "1111" } };
const dongguan = { province: { name: "广东省", code: "14" }, city: { name: "东莞市", code: "1412" } };
const district = { name: "西湖区", code: "111113" };

test.each<[string, object, string[], unknown[][]]>([
  [
    "categories",
    { popupType: "categoryList", popupData: ["1", "3"] },
    ["确定"],
    saved("serviceCategoryList", "[1,3]"),
  ],
  ["no category", { popupType: "categoryList", popupData: [] }, ["确定"], []],
  [
    "no category that is no longer offered",
    { popupType: "categoryList", popupData: ["1", "3"], configs: { categoryList: { 1: "智能锁" } } },
    ["确定"],
    saved("serviceCategoryList", "[1]"),
  ],
  [
    "no distance that is no longer offered",
    { popupType: "radiusList", popupData: ["20"], configs: { radiusList: { 10: "10公里" } } },
    ["确定"],
    [],
  ],
  ["a radius", { popupType: "radiusList", popupData: ["20"] }, ["确定"], saved("serviceRadius", "20")],
  [
    "a contact",
    { popupType: "urgentMobile" },
    ["=13900000000", "确定"],
    saved("urgentMobile", "13900000000"),
  ],
  ["nothing for an incomplete number", { popupType: "urgentMobile" }, ["=139", "确定"], []],
  [
    "an address down to the street",
    { popupType: "address" },
    ["请选择地区", ...westLake, "翠苑街道", "=文三路 1 号", "确定"],
    saved("address", "浙江省|杭州市|西湖区|翠苑街道|文三路 1 号"),
  ],
  [
    "an address in a city without districts",
    { popupType: "address" },
    ["请选择地区", "广东省", "东莞市", "虎门镇", "=1 号", "确定"],
    saved("address", "广东省|东莞市|虎门镇|1 号"),
  ],
  ["nothing for an address without a region", { popupType: "address" }, ["=1 号", "确定"], []],
  [
    "a customer's address",
    { popupType: "editAddress" },
    ["请选择地区", ...westLake, "翠苑街道", "=1 号", "确定"],
    [["onEditAddress", { selectedArea: "浙江省|杭州市|西湖区|翠苑街道", detailArea: "1 号" }]],
  ],
  ["a city", { popupType: "serviceCity" }, ["浙江省", "杭州市"], saved("serviceCity", "浙江省|杭州市")],
  [
    "a city that the page asked for, without saving it",
    { popupType: "serviceCity", fromPage: "expectServiceArea", showPopup: false, showCitySelect: true },
    ["浙江省", "杭州市"],
    [["confirmCity", hangzhou], ["update:showCitySelect", false], closed],
  ],
  [
    "counties",
    { popupType: "serviceCounty", showCountySelect: true, cityCode: "1111" },
    ["西湖区", "上城区", "滨江区", "滨江区", "确定"],
    saved("serviceDistrict", '["西湖区","上城区"]'),
  ],
  [
    "all counties",
    { popupType: "serviceCounty", showCountySelect: true, cityCode: 1111 },
    ["全选", "确定"],
    saved("serviceDistrict", "ALL"),
  ],
  [
    "districts of a city",
    { popupType: "serviceAreas", popupData: { province: "浙江省", city: "杭州市", district: ["滨江区"] } },
    ["上城区", "确定"],
    [closed, ["update:recruitAreas", ["浙江省|杭州市|滨江区|上城区"]]],
  ],
  [
    "streets of a district",
    { popupType: "serviceAreas", areaLevel: "street", popupData: {} },
    [...westLake, "确定", "北山街道", "灵隐街道", "确定"],
    [closed, ["update:recruitAreas", ["浙江省|杭州市|西湖区|北山街道|灵隐街道"]]],
  ],
  [
    "one more street than before",
    {
      popupType: "serviceAreas",
      areaLevel: "street",
      popupData: { province: "浙江省", city: "杭州市", district: "西湖区", street: ["北山街道"] },
    },
    ["灵隐街道", "确定"],
    [closed, ["update:recruitAreas", ["浙江省|杭州市|西湖区|北山街道|灵隐街道"]]],
  ],
  [
    "a street in another city than before",
    {
      popupType: "serviceAreas",
      areaLevel: "street",
      popupData: { province: "浙江省", city: "杭州市", district: "西湖区", street: ["北山街道"] },
    },
    ["浙江省 杭州市 换城市", "广东省", "东莞市", "虎门镇", "确定"],
    [closed, ["update:recruitAreas", ["广东省|东莞市|虎门镇|虎门镇"]]],
  ],
  [
    "contract streets",
    { popupType: "expectAreaStreet", popupData: hangzhou },
    ["确定", "西湖区", "确定", "北山街道", "确定"],
    [closed, ["confirmExpectAreaStreet", { district, streets: { name: ["北山街道"], code: ["111113001"] } }]],
  ],
  [
    "a town without streets",
    { popupType: "expectAreaStreet", popupData: dongguan },
    ["虎门镇", "确定"],
    [
      closed,
      [
        "confirmExpectAreaStreet",
        { district: { name: "虎门镇", code: "141200006" }, streets: { name: [], code: [] } },
      ],
    ],
  ],
])("saves or emits %s", async (_, props, steps, expected) => {
  expect(await use(props, steps)).toEqual(expected);
});

test("offers to load the counties again after a network failure", async () => {
  network.isDown = true;
  const props = { popupType: "serviceCounty", showCountySelect: true, cityCode: "1111" };
  const steps = ["online", "重新加载", "西湖区", "确定"];
  expect(await use(props, steps)).toEqual(saved("serviceDistrict", '["西湖区"]'));
});
