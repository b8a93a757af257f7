/*
 * Checks the measured curtains on their way between the servers' records and the form: reading
 * saved areas, finding the first missing answer, changing a type, saving, and merging with another
 * phone. The tests derive their curtains from one complete example, `straight`, by overriding
 * single fields. Merge cases describe each area by its width alone.
 */
import { expect, test } from "vitest";
import {
  blankCurtain,
  firstMissing,
  measureDataOf,
  mergeAreas,
  nextPosition,
  readAreas,
  withType,
  type Curtain,
} from "./curtains";

const straight: Curtain = {
  ...blankCurtain("客厅"),
  窗帘类型: "开合帘",
  "直轨/弯轨": "直轨",
  "单轨/双轨": "单轨",
  "宽度(米)": "3.2",
  宽度说明: "净尺寸",
  "窗帘盒宽*高(厘米)": "20*15",
  开合方式: "双开",
  安装方式: "顶装",
  电源位置: "左侧",
  安装面材质: "混凝土",
};
/**
 * `legs` is how many leg lengths are filled in, not how many the shape needs, so `curved("左L型",
 * 1)` lacks L2.
 */
const curved = (shape: string, legs = 0): Curtain => ({
  ...straight,
  "直轨/弯轨": "弯轨",
  弯轨类型: shape,
  ...Object.fromEntries([1, 2, 3].slice(0, legs).map((leg) => [`L${leg}长度(米)`, "1"])),
});

test.each<[string | undefined, Curtain]>([
  [undefined, straight],
  ["请选择窗帘类型", blankCurtain("客厅")],
  ["测量区域不能为空", { ...straight, 安装位置: "" }],
  ["请选择单轨/双轨", { ...straight, "单轨/双轨": "" }],
  ["请选择弯轨类型", curved("")],
  ["请输入总宽度(米)", { ...curved("U型", 3), "宽度(米)": "" }],
  ["请输入L2长度(米)", curved("左L型", 1)],
  [undefined, curved("右L型", 2)],
  ["请输入L3长度(米)", curved("U型", 2)],
  [undefined, curved("其他")],
  ["请输入高度(米)", { ...straight, 窗帘类型: "成品帘" }],
  ["请选择高度说明", { ...straight, 窗帘类型: "成品帘", "高度(米)": "2", 高度说明: undefined }],
  ["请输入窗帘名称", { ...straight, 窗帘类型: "其他", 开合方式: "" }],
  // Saved by an older version, which had fewer fields.
  [undefined, { 窗帘类型: "其他", otherTypeName: "纱幔", "宽度(米)": "3", 宽度说明: "净尺寸" }],
])("reports what a curtain lacks: %s", (message, curtain) => {
  // The complete curtain in 卧室 comes first, so the search has to pass it and then name the right
  // area and position.
  const areas = { 卧室: { curtains: { 位置1: straight } }, 客厅: { curtains: { 位置2: curtain } } };
  expect(firstMissing(areas)?.message).toBe(message && `客厅-位置2-${message}`);
});

test("reads each area as it was saved, and adds an empty curtain to areas without one", () => {
  const saved = measureDataOf({ 客厅: { productCode: "A1", curtains: { 位置1: curved("左L型", 3) } } });
  const areas = readAreas({
    卧室: { productCode: "B1" },
    ...saved,
    书房: { productCode: "C1", 窗帘类型: "纱幔", "宽度(米)": "2" },
    测量手稿: ["a.jpg"],
  });
  expect(Object.keys(areas)).toEqual(["卧室", "客厅", "书房"]);
  expect(areas.卧室).toEqual({ productCode: "B1", curtains: { 位置1: blankCurtain("卧室") } });
  // Three lengths were filled in, but 左L型 has two legs, so L3 was already left out on saving.
  expect(areas.客厅?.curtains.位置1).toEqual(curved("左L型", 2));
  expect(areas.书房?.curtains.位置1).toMatchObject({ 窗帘类型: "其他", otherTypeName: "纱幔" });
  // The old flat record is saved in the newer form, under a position. The typed name 纱幔 becomes
  // the type again, and `otherTypeName` is not sent.
  expect(measureDataOf(areas).书房).toEqual({
    productCode: "C1",
    位置1: { 窗帘类型: "纱幔", "宽度(米)": "2", 安装位置: "书房", 安装子位置: "位置1" },
  });
});

test("does not save answers that belong to another type of curtain", () => {
  const typed = { ...curved("U型", 3), otherTypeName: "纱幔" };
  const save = (curtain: Curtain) => measureDataOf({ 客厅: { curtains: { 位置1: curtain } } }).客厅.位置1;
  // Clearing "直轨/弯轨" leaves the curtain without legs, so saving drops the lengths that `withType`
  // itself keeps.
  expect(Object.keys(save(withType(typed, "成品帘"))).filter((field) => /^L\d|^弯轨/.test(field))).toEqual(
    [],
  );
  expect(save({ ...typed, 窗帘子类型: "卷帘" })).toMatchObject({ 窗帘类型: "开合帘", 窗帘子类型: "" });
});

test("gives a new position a number that is not used yet", () => {
  // Two positions suggest number 3, which is taken, so the result is 4. The gap at 2 is not
  // filled.
  expect(nextPosition({ curtains: { 位置1: {}, 位置3: {} } })).toBe("位置4");
  expect(nextPosition({ curtains: { 位置2: {} } })).toBe("位置3");
});

const areasOf = (widths: Record<string, string>) =>
  Object.fromEntries(
    Object.entries(widths).map(([name, width]) => [
      name,
      { curtains: { 位置1: { ...blankCurtain(name), "宽度(米)": width } } },
    ]),
  );
const loaded = { 客厅: "", 卧室: "" };

// After the name come the widths on this phone, those on the servers and the merged result; both
// sides started from `loaded`. An empty width means not measured, and a missing name means that
// the area was deleted.
test.each([
  ["adds its area", { 客厅: "3", 卧室: "" }, { ...loaded, 书房: "1" }, { 客厅: "3", 卧室: "", 书房: "1" }],
  ["takes its measurements", { 客厅: "3", 卧室: "" }, { 客厅: "", 卧室: "2" }, { 客厅: "3", 卧室: "2" }],
  [
    "keeps the entry of this phone",
    { 客厅: "3", 卧室: "" },
    { 客厅: "4", 卧室: "" },
    { 客厅: "3", 卧室: "" },
  ],
  [
    "keeps an area deleted here that it has measured",
    { 客厅: "3" },
    { 客厅: "", 卧室: "2" },
    { 客厅: "3", 卧室: "2" },
  ],
  [
    "keeps an area measured here that it has deleted",
    { 客厅: "3", 卧室: "" },
    { 卧室: "" },
    { 客厅: "3", 卧室: "" },
  ],
  ["deletes an area that nobody has measured", loaded, { 客厅: "" }, { 客厅: "" }],
])("when another phone has saved the same order, %s", (_, own, theirs, merged) => {
  expect(mergeAreas(areasOf(loaded), areasOf(own), areasOf(theirs))).toEqual(areasOf(merged));
});
