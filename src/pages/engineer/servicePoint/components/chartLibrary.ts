// The parts of the chart library that the pages use. Import this file only in `ScoreChart`, which loads it when needed:
// it is large.
import { GaugeChart, LineChart } from "echarts/charts";
import { GridComponent, TooltipComponent } from "echarts/components";
import { init, use } from "echarts/core";
import { CanvasRenderer } from "echarts/renderers";

use([GaugeChart, LineChart, GridComponent, TooltipComponent, CanvasRenderer]);

export { init };
