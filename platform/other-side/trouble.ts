import { html } from "hono/html";
import { isOperation } from "../operationNames";
import { refuse } from "../refusal";
import { callOffTrouble, troubles, type Trouble } from "../world/trouble";
import { button, choice, namesOf } from "./fields";
import { control, type Section } from "./section";

/** The failures that the page offers. Tests send the fields of `Trouble` instead. */
const KINDS: Record<string, { name: string; trouble: Partial<Trouble> }> = {
  slow: { name: "延迟 5 秒", trouble: { delayMs: 5000 } },
  held: { name: "暂不答复，直到解除", trouble: { held: true } },
  refusal: { name: "拒绝请求", trouble: { refusal: { msg: "系统繁忙，请稍后再试" } } },
  status: { name: "HTTP 500", trouble: { status: 500 } },
  body: { name: "返回非 JSON 内容", trouble: { body: "<html>Bad Gateway</html>" } },
  noAnswer: { name: "断开连接", trouble: { noAnswer: true } },
  answerLost: { name: "已处理但答复丢失", trouble: { answerLost: true } },
};

/** Refuses names that no operation has, so that a test with an outdated name fails instead of testing nothing. */
function refuseUnknown(operation: string) {
  if (operation !== "*" && !isOperation(operation)) refuse(`没有这个接口：${operation}`);
}

const line = ({ operation, times, ...what }: Trouble) =>
  html`<li>
    <b>${operation}</b>
    <code>${JSON.stringify(what)}</code> ${times === undefined ? "一直有效" : `还有 ${times} 次`}
  </li>`;

export default {
  title: "故障",
  view: (world) =>
    html` <form data-do="trouble">
        <label>接口名或路径 <input name="operation" value="*" /></label>
        ${choice("故障", "kind", "", namesOf(KINDS))}
        <label>次数 <input name="times" inputmode="numeric" placeholder="留空则一直有效" /></label>
        <button>开始</button>
      </form>
      <div id="troubles" data-live>
        <ul>
          ${[...troubles(world)].map(line)}
        </ul>
        ${troubles(world).size ? button("全部解除", "callOffTrouble") : ""}
      </div>`,
  controls: {
    trouble: control<Trouble & { kind: string }>(({ world, body }) => {
      const { operation, kind = "", times, ...spelledOut } = body;
      if (!operation) refuse("请填写接口名或路径");
      refuseUnknown(operation);
      troubles(world).add({
        ...KINDS[kind]?.trouble,
        ...spelledOut,
        operation,
        times: Number(times) || undefined,
      });
    }),
    /**
     * Ends the simulated failures of an operation, or all of them if none is named. Requests that were held back are
     * answered.
     */
    callOffTrouble: control<{ operation: string }>(({ world, body }) => {
      if (body.operation) refuseUnknown(body.operation);
      callOffTrouble(world, body.operation);
    }),
  },
} satisfies Section;
