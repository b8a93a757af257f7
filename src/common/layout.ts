import { reactive } from "vue";

/** Heights in px of the bars at the top of the screen. `getSystemInfo` sets them when the app starts. */
export const layout = reactive({
  statusBar: 0,
  /** Status bar and navigation bar together: fixed elements right under the bar start here. */
  customBar: 44,
});
