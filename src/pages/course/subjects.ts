import { $mAssetsPath } from "@/config/assets.config";

/** Subjects of the lessons with the servers' ids, in the order in which the app shows them. */
export const SUBJECTS = [
  {
    id: "2",
    title: "APP操作",
    sign: $mAssetsPath.courseIcon1Png,
    icon: $mAssetsPath.courseAppPng,
    bg: $mAssetsPath.courseBgAppPng,
  },
  {
    id: "1",
    title: "服务标准",
    sign: $mAssetsPath.courseIcon2Png,
    icon: $mAssetsPath.courseServicePng,
    bg: $mAssetsPath.courseBgServicePng,
  },
  {
    id: "4",
    title: "实操视频",
    sign: $mAssetsPath.courseIcon3Png,
    icon: $mAssetsPath.courseVideoPng,
    bg: $mAssetsPath.courseBgVideoPng,
  },
  {
    id: "3",
    title: "异常处理",
    sign: $mAssetsPath.courseIcon4Png,
    icon: $mAssetsPath.courseAbnormalPng,
    bg: $mAssetsPath.courseBgAbnormalPng,
  },
] as const;

export const subjectOf = (id: unknown) => SUBJECTS.find((subject) => subject.id === String(id));

/** Product lines. Each has categories of its own. */
export const PRODUCT_CATEGORIES = [
  { key: 1, name: "智能产品" },
  { key: 2, name: "家居产品" },
];
/** The product line whose films are divided into subcategories. */
export const SORTED_FILMS = 2;
