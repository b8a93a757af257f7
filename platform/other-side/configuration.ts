/*
 * Lets the back office change switches of the app and announce an app version. Both live in the
 * configuration of the world: the view fills two forms from it, and the controls write back to it.
 * Each form's `data-do` names a key of `controls`, so the two must be renamed together.
 */
import { html } from "hono/html";
import type { ControlConfig } from "@/apis/records/user";
import { configuration, type NewVersion } from "../world/configuration";
import { choice, ON_OFF } from "./fields";
import { control, type Section } from "./section";

export default {
  title: "配置",
  view: (world) => {
    const { control, newVersion } = configuration(world);
    return html` <form data-do="controlConfig">
        ${choice("页面统计", "pageAnalyticsEnabled", control.pageAnalyticsEnabled, ON_OFF)}
        ${choice("请求统计", "pageRequestAnalyticsEnabled", control.pageRequestAnalyticsEnabled, ON_OFF)}
        ${choice("备用上传通道", "ossUploadRetryEnabled", control.ossUploadRetryEnabled, ON_OFF)}
        <button>保存</button>
      </form>
      <form data-do="newVersion">
        <label>新版本号（留空则没有）<input name="versionId" value="${newVersion?.versionId ?? ""}" /></label>
        <button>发布</button>
      </form>`;
  },
  controls: {
    controlConfig: control<ControlConfig>(({ world, body }) =>
      Object.assign(configuration(world).control, body),
    ),
    /** Publishes a new version of the app. Without `versionId` there is no update. */
    newVersion: control<NewVersion>(({ world, body }) => {
      // The form sends only `versionId`, so the defaults fill the rest. The default description is
      // itself JSON: its quotes and the backslash before `n` are part of the value.
      const {
        versionId,
        url = "https://example.com/app.apk",
        type = "apk",
        description = '"修复已知问题\\n提升运行速度"',
      } = body;
      // A blank field is falsy like a missing one, so both withdraw the version. The object is
      // replaced as a whole, so nothing of an earlier version carries over.
      configuration(world).newVersion = versionId ? { versionId, url, type, description } : undefined;
    }),
  },
} satisfies Section;
