import { expect, test } from "vitest";
import { emptyRoom, measuredRoom, noSize, problemOfRooms, type Room } from "./rooms";

const host = "https://files.example.com/";
const size = { length: "4", width: "3", area: "12" };
const room: Room = {
  ...emptyRoom("1", "7"),
  name: "客厅",
  remark: "毛坯",
  imageBox: emptyRoom("1", "7").imageBox.map((group) => ({ ...group, pics: [`${host}${group.key}.jpg`] })),
  roomData: size,
  handDrawPics: [`${host}plan.jpg`],
};

test.each<[string, Partial<Room>]>([
  ["", {}],
  ["请填写房间名称", { name: "", remark: "" }],
  [
    "安装区域图未上传",
    { imageBox: room.imageBox.map((group, index) => (index ? { ...group, pics: [] } : group)) },
  ],
  ["测量备注未填写", { remark: "" }],
  ["房间宽度未填写", { roomData: { ...size, width: "" } }],
  ["拐角面积(2)拐角宽角未填写", { hasCornerArea: 1, cornerAreas: [size, { ...size, width: "" }] }],
  ["异形描述未填写", { hasIrregular: 1, irregularData: [{ length: "2", desc: "" }] }],
  ["手绘图片未上传", { handDrawPics: [] }],
])("reports what a room lacks: %s", (message, entered) => {
  expect(problemOfRooms([room, { ...room, ...entered }])).toBe(message && `房间2：${message}`);
});

test("does not accept an order without rooms, or a room whose pictures are not uploaded yet", () => {
  expect(problemOfRooms([])).toBe("请填写房间信息");
  expect(problemOfRooms([room], ["7"])).toBe("房间1：还有照片未上传");
});

test("sends a room with the keys of its pictures, and without the corners that it does not have", () => {
  expect(measuredRoom(room)).toMatchObject({
    allViewPics: '["all.jpg"]',
    handDrawnPics: '["plan.jpg"]',
    roomArea: "12",
    hasCorner: 0,
    cornerArr: null,
    specialArea: null,
  });
  expect(measuredRoom({ ...room, hasCornerArea: 1 }).cornerArr).toEqual([noSize()]);
});
