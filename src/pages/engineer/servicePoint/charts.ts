/** What the two charts draw. */
import type { EChartsCoreOption } from "echarts/core";
import type { NumberLike } from "@/apis/types";

const WHITE = "#fff";
const lines = (length: number, width: number) => ({
  distance: -15,
  length,
  lineStyle: { color: WHITE, width },
});

/** An arc that is open below, for a white figure in its middle. */
export const gaugeOption = (average: NumberLike): EChartsCoreOption => ({
  series: {
    type: "gauge",
    min: 0,
    max: 100,
    startAngle: 225,
    endAngle: -45,
    radius: "100%",
    center: ["50%", "56%"],
    progress: { show: true, width: 15, itemStyle: { color: WHITE } },
    axisLine: { lineStyle: { width: 15, color: [[1, "rgb(255 255 255 / 25%)"]] } },
    splitNumber: 10,
    splitLine: lines(15, 1),
    axisTick: { splitNumber: 5, ...lines(6, 1) },
    axisLabel: { distance: 25, color: WHITE, fontSize: 11 },
    pointer: {
      icon: "triangle",
      width: 12,
      length: 8,
      offsetCenter: [0, "-77%"],
      itemStyle: { color: WHITE },
    },
    detail: { show: false },
    data: [{ value: Number(average) }],
  },
});

const AXIS_TEXT = { fontSize: 11, color: "#606266" };

/** The score of each day; a touch tells it. */
export const curveOption = (daily: [day: string, score: NumberLike][]): EChartsCoreOption => ({
  grid: { top: 15, right: 24, bottom: 24, left: 36 },
  tooltip: { trigger: "axis", confine: true, formatter: "{b} :{c}" },
  xAxis: {
    type: "category",
    boundaryGap: false,
    data: daily.map(([day]) => day),
    axisLabel: {
      ...AXIS_TEXT,
      interval: Math.max(0, Math.ceil(daily.length / 2) - 1),
      showMaxLabel: true,
      formatter: (day: string) => day.slice(5),
    },
  },
  yAxis: { type: "value", min: 0, max: 100, interval: 20, axisLabel: AXIS_TEXT },
  series: {
    type: "line",
    smooth: true,
    symbolSize: 7,
    color: "#4666fd",
    areaStyle: { opacity: 0.12 },
    data: daily.map(([, score]) => Number(score)),
  },
});
