// The rooms whose floor or walls are measured, as stored in the draft and as sent with the completion form.
import type { MeasuredRoom } from "@/apis/catalogue";
import { getObject } from "@/common/utils/files";
import { firstProblem, type Question } from "@/pages/common/forms/formCheck";

export interface Size {
  length: string;
  width: string;
  area: string;
}

export interface Room {
  orderNo: string;
  curId: string;
  name: string;
  remark: string;
  imageBox: { name: string; key: string; pics: string[] }[];
  roomData: Size;
  hasCornerArea: number;
  cornerAreas: Size[];
  hasIrregular: number;
  irregularData: { length: string; desc: string }[];
  /** Whether the outer corners need trim. */
  needsAngleLine: number;
  handDrawPics: string[];
}

export const noSize = (): Size => ({ length: "", width: "", area: "" });

export const emptyRoom = (orderNo: string, curId: string): Room => ({
  orderNo,
  curId,
  name: "",
  remark: "",
  imageBox: [
    { name: "全景图", key: "all", pics: [] },
    { name: "安装区域图", key: "install", pics: [] },
    { name: "现场图", key: "live", pics: [] },
  ],
  roomData: noSize(),
  hasCornerArea: 0,
  cornerAreas: [noSize()],
  hasIrregular: 0,
  irregularData: [{ length: "", desc: "" }],
  needsAngleLine: 0,
  handDrawPics: [],
});

const sizeQuestions = ({ length, width, area }: Size, names: [string, string, string], place = "") =>
  [length, width, area].map((answer, index) => ({ answer, missing: `${place}${names[index]}未填写` }));

/** Returns the questions about a room, in the order in which they are checked. */
function questionsOf(room: Room): Omit<Question, "name">[] {
  const corners = room.hasCornerArea ? room.cornerAreas : [];
  const irregular = room.hasIrregular ? room.irregularData : [];
  return [
    { answer: room.name, missing: "请填写房间名称" },
    ...room.imageBox.map(({ name, pics }) => ({ answer: pics, missing: `${name}未上传` })),
    { answer: room.remark, missing: "测量备注未填写" },
    ...sizeQuestions(room.roomData, ["房间长度", "房间宽度", "房间面积"]),
    ...corners.flatMap((corner, index) =>
      sizeQuestions(corner, ["拐角长角", "拐角宽角", "拐角面积"], `拐角面积(${index + 1})`),
    ),
    ...irregular.flatMap(({ length, desc }) => [
      { answer: length, missing: "异形尺寸未填写" },
      { answer: desc, missing: "异形描述未填写" },
    ]),
    { answer: room.handDrawPics, missing: "手绘图片未上传" },
  ];
}

/** Returns what a room lacks, or an empty text. `unsent` lists the rooms whose pictures are not uploaded yet. */
export function missingIn(room: Room, unsent: string[] = []): string {
  if (unsent.includes(room.curId)) return "还有照片未上传";
  return firstProblem(questionsOf(room).map((question) => ({ ...question, name: "" })))?.message ?? "";
}

/**
 * Returns why the rooms cannot be used in the completion form yet, or an empty text. `unsent` contains the ids of rooms
 * whose pictures are not uploaded yet.
 */
export function problemOfRooms(rooms: Room[], unsent?: string[]): string {
  if (!rooms.length) return "请填写房间信息";
  const problems = rooms.map((room, index) => ({ index, message: missingIn(room, unsent) }));
  const first = problems.find(({ message }) => message);
  return first ? `房间${first.index + 1}：${first.message}` : "";
}

const keysOf = (pictures: string[]) => JSON.stringify(pictures.map(getObject));

/** Converts a room to the format of the completion form. */
export function measuredRoom(room: Room): MeasuredRoom {
  const picturesOf = (group: string) => {
    const pictures = room.imageBox.find(({ key }) => key === group)?.pics;
    return pictures && keysOf(pictures);
  };
  return {
    roomName: room.name,
    allViewPics: picturesOf("all"),
    installViewPics: picturesOf("install"),
    scenePics: picturesOf("live"),
    handDrawnPics: keysOf(room.handDrawPics),
    remark: room.remark,
    roomLength: room.roomData.length,
    roomWidth: room.roomData.width,
    roomArea: room.roomData.area,
    hasCorner: room.hasCornerArea,
    cornerArr: room.hasCornerArea ? room.cornerAreas : null,
    hasSpecialArea: room.hasIrregular,
    specialArea: room.hasIrregular ? room.irregularData : null,
    hasYangjiaoLine: room.needsAngleLine,
  };
}
