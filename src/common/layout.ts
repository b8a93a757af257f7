import { reactive } from "vue";

/** Heights in px, known once the phone has told its status bar. */
export const layout = reactive({
  statusBar: 0,
  /** Status bar and navigation bar together: fixed elements right under the bar start here. */
  customBar: 44,
});
