// The measured curtains of an order, by area and by position within the area.
import type { ServerRecord } from "@/apis/types";
import { hasSameJson } from "@/common/utils/records";
import { firstProblem, type Question } from "@/pages/common/forms/formCheck";

const BLANK = {
  窗帘类型: "",
  /** The engineer's name for a curtain of another type. */
  otherTypeName: "",
  窗帘子类型: "",
  安装位置: "",
  安装子位置: "",
  "直轨/弯轨": "",
  "单轨/双轨": "",
  弯轨类型: "",
  "宽度(米)": "",
  宽度说明: "",
  "高度(米)": "",
  高度说明: "",
  "窗帘盒宽*高(厘米)": "",
  开合方式: "",
  安装方式: "",
  电源位置: "",
  安装面材质: "",
  特殊备注: "",
};

const LEGS = ["L1长度(米)", "L2长度(米)", "L3长度(米)"] as const;
const LEGS_OF: Record<string, number> = { 左L型: 2, 右L型: 2, U型: 3 };

export type CurtainField = keyof typeof BLANK | (typeof LEGS)[number];
/** The measurements of one curtain, under the servers' field names. */
export type Curtain = Partial<Record<CurtainField, string>>;

export interface Area {
  /** Only areas that came with the order have a code. */
  productCode?: string;
  curtains: Record<string, Curtain>;
}

/** Areas by their original name. Renaming an area doesn't change its key. */
export type Areas = Record<string, Area>;

const FIRST_POSITION = "位置1";

export const blankCurtain = (area: string, position = FIRST_POSITION): Curtain => ({
  ...BLANK,
  安装位置: area,
  安装子位置: position,
});

/** Returns an unused name. After a position was deleted, the next number may still be taken. */
export function nextPosition({ curtains }: Area): string {
  let number = Object.keys(curtains).length + 1;
  while (`位置${number}` in curtains) number += 1;
  return `位置${number}`;
}

const OPENING = "开合帘";
const READY_MADE = "成品帘";
const OTHER = "其他";
const CURVED = "弯轨";

const isCurved = (curtain: Curtain) => curtain["直轨/弯轨"] === CURVED;
const legsOf = (curtain: Curtain) =>
  LEGS.slice(0, isCurved(curtain) ? (LEGS_OF[curtain.弯轨类型 ?? ""] ?? 0) : 0);

// The form

interface CurtainRow {
  field: CurtainField;
  label?: string;
  options?: string[];
  isNumber?: boolean;
  placeholder?: string;
  isShown?(curtain: Curtain): boolean;
}

const hasTrack = ({ 窗帘类型: type }: Curtain) => Boolean(type) && type !== READY_MADE;

const ROWS: CurtainRow[] = [
  { field: "窗帘类型", options: [OPENING, READY_MADE, OTHER] },
  { field: "otherTypeName", label: "窗帘名称", isShown: ({ 窗帘类型: type }) => type === OTHER },
  {
    field: "窗帘子类型",
    options: ["卷帘", "百叶帘", "罗马帘", "蜂巢帘", "梦幻帘"],
    isShown: ({ 窗帘类型: type }) => type === READY_MADE,
  },
  { field: "直轨/弯轨", options: ["直轨", CURVED], isShown: hasTrack },
  { field: "单轨/双轨", options: ["单轨", "双轨"], isShown: hasTrack },
  { field: "弯轨类型", options: ["左L型", "右L型", "U型", "其他"], isShown: isCurved },
  ...LEGS.map((field) => ({
    field,
    isNumber: true,
    isShown: (curtain: Curtain) => legsOf(curtain).includes(field),
  })),
  { field: "宽度(米)", isNumber: true },
  { field: "宽度说明", options: ["净尺寸", "含两侧余量"] },
  { field: "高度(米)", isNumber: true },
  { field: "高度说明", options: ["净尺寸", "离地2厘米", "到窗台下方"] },
  { field: "窗帘盒宽*高(厘米)", placeholder: "如 20*15，没有则填无" },
  { field: "开合方式", options: ["双开", "左单开", "右单开"], isShown: hasTrack },
  { field: "安装方式", options: ["顶装", "侧装"] },
  { field: "电源位置", options: ["左侧", "右侧", "两侧", "无电源"] },
  { field: "安装面材质", options: ["混凝土", "石膏板", "木质", "瓷砖", "其他"] },
  { field: "特殊备注" },
];

export const rowsOf = (curtain: Curtain) => ROWS.filter(({ isShown }) => isShown?.(curtain) ?? true);

/** Changes the type. Ready-made curtains have no track, so the answers about it are cleared. */
export const withType = (curtain: Curtain, type?: string): Curtain => ({
  ...curtain,
  窗帘类型: type,
  ...(type === READY_MADE && { "直轨/弯轨": "", "单轨/双轨": "", 弯轨类型: "", 开合方式: "" }),
});

/** Records from older versions lack some fields and are accepted without them, except for these. */
const ALWAYS_ASKED: string[] = ["宽度说明", "高度说明", ...LEGS];

/** Returns the questions about a curtain, in the order in which they are checked. */
export function curtainQuestions(curtain: Curtain): Question[] {
  const { 窗帘类型: type } = curtain;
  const asked: [field: CurtainField, missing: string | false][] = [
    ["窗帘类型", "请选择窗帘类型"],
    ["安装位置", "测量区域不能为空"],
    ["安装子位置", "子区域不能为空"],
    ["直轨/弯轨", type === OPENING && "请选择直轨/弯轨"],
    ["单轨/双轨", type === OPENING && "请选择单轨/双轨"],
    ["弯轨类型", isCurved(curtain) && "请选择弯轨类型"],
    ["otherTypeName", type === OTHER && "请输入窗帘名称"],
    ["宽度(米)", isCurved(curtain) ? "请输入总宽度(米)" : "请输入宽度(米)"],
    ["宽度说明", "请选择宽度说明"],
    ["窗帘盒宽*高(厘米)", "请输入窗帘盒宽*高(厘米)"],
    ["高度(米)", type === READY_MADE && "请输入高度(米)"],
    ["高度说明", type === READY_MADE && "请选择高度说明"],
    ["开合方式", type === OPENING && "请选择开合方式"],
    ["安装方式", "请选择安装方式"],
    ["电源位置", "请选择电源位置"],
    ["安装面材质", "请选择安装面材料"],
    ...legsOf(curtain).map((leg): [CurtainField, string] => [leg, `请输入${leg}`]),
  ];
  return asked
    .filter(([name]) => name in curtain || ALWAYS_ASKED.includes(name))
    .map(([name, missing]) => ({ name, answer: curtain[name], missing }));
}

/** Returns the first missing answer of all areas, and where it belongs. */
export function firstMissing(areas: Areas) {
  for (const [area, { curtains }] of Object.entries(areas)) {
    for (const [position, curtain] of Object.entries(curtains)) {
      const problem = firstProblem(curtainQuestions(curtain));
      if (problem) return { area, position, ...problem, message: `${area}-${position}-${problem.message}` };
    }
  }
  return undefined;
}

// The servers' format

const OTHER_KEYS = ["测量手稿", "汇总表格"];

/** Converts a saved curtain for the form. A type that the form doesn't list was typed by the engineer. */
function toFormCurtain(curtain: Curtain): Curtain {
  const { 窗帘类型: type = "" } = curtain;
  return [OPENING, READY_MADE, ""].includes(type)
    ? { ...curtain, otherTypeName: "" }
    : { ...curtain, 窗帘类型: OTHER, otherTypeName: type };
}

export const typeName = ({ 窗帘类型: type, otherTypeName }: Curtain) =>
  type === OTHER ? otherTypeName : type;

function readArea(name: string, { productCode, ...saved }: ServerRecord): Area {
  const positions = Object.entries(saved).filter(([, entry]) => typeof entry === "object" && entry);
  if (positions.length) {
    const curtains = positions.map(([position, curtain]) => [
      position,
      toFormCurtain({ ...BLANK, ...curtain }),
    ]);
    return { productCode, curtains: Object.fromEntries(curtains) };
  }
  // Older versions saved one curtain per area, and some areas have not been measured at all.
  const curtain = saved.窗帘类型
    ? toFormCurtain({ ...saved, 安装位置: name, 安装子位置: FIRST_POSITION })
    : blankCurtain(name);
  return { productCode, curtains: { [FIRST_POSITION]: curtain } };
}

export const readAreas = (measureData?: ServerRecord | null): Areas =>
  Object.fromEntries(
    Object.entries(measureData ?? {})
      .filter(([name]) => !OTHER_KEYS.includes(name))
      .map(([name, saved]) => [name, readArea(name, saved ?? {})]),
  );

const isRecord = (value: unknown): value is ServerRecord => typeof value === "object" && value !== null;

function merge(before: unknown, own: unknown, theirs: unknown): unknown {
  if (hasSameJson(own, before)) return theirs;
  if (hasSameJson(theirs, before)) return own;
  if (!isRecord(own) || !isRecord(theirs)) return own ?? theirs;
  const base = isRecord(before) ? before : {};
  const merged = Object.keys({ ...own, ...theirs }).map((key) => [
    key,
    merge(base[key], own[key], theirs[key]),
  ]);
  return Object.fromEntries(merged.filter(([, value]) => value !== undefined));
}

/**
 * Merges the areas of the form with those on the servers, which another phone may have changed since they were loaded
 * (`before`). If both have changed the same value, that of the form counts. What only one of them has deleted stays if
 * the other has changed it.
 */
export const mergeAreas = (before: Areas, own: Areas, theirs: Areas) => merge(before, own, theirs) as Areas;

/** Converts a curtain for the servers, without the form's own fields and answers that belong to another type. */
function toSavedCurtain(curtain: Curtain): Curtain {
  const { otherTypeName: _, 弯轨类型: shape, ...saved } = curtain;
  const legs = legsOf(curtain);
  for (const leg of LEGS) if (!legs.includes(leg)) delete saved[leg];
  if (saved.窗帘子类型 && curtain.窗帘类型 !== READY_MADE) saved.窗帘子类型 = "";
  return { ...saved, 窗帘类型: typeName(curtain), ...(isCurved(curtain) && { 弯轨类型: shape }) };
}

export const measureDataOf = (areas: Areas): ServerRecord =>
  Object.fromEntries(
    Object.entries(areas).map(([name, { productCode, curtains }]) => {
      const saved = Object.entries(curtains).map(([position, curtain]) => [
        position,
        toSavedCurtain(curtain),
      ]);
      return [name, { ...Object.fromEntries(saved), ...(productCode && { productCode }) }];
    }),
  );
