// Options of the two charts with service scores.
import type { EChartsCoreOption } from "echarts/core";
import type { NumberLike } from "@/apis/types";

const WHITE = "#fff";
const tickStyle = (length: number, width: number) => ({
  distance: -15,
  length,
  lineStyle: { color: WHITE, width },
});

/** Returns a gauge for the average score. The page shows the figure in its middle. */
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
    splitLine: tickStyle(15, 1),
    axisTick: { splitNumber: 5, ...tickStyle(6, 1) },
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

/** Returns a curve with the score of each day. A touch shows the figure. */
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
