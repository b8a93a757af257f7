import { html } from "hono/html";
import { refuse } from "../refusal";
import type { Order } from "../world/orders";
import type { World } from "../world/world";

/** Returns a labelled select for a control's field, with `value` selected. */
export const choice = (label: string, name: string, value: unknown, options: Record<string, string>) =>
  html` <label
    >${label}
    <select name="${name}">
      ${Object.entries(options).map(
        ([option, text]) =>
          html`<option value="${option}" ${option === String(value) ? "selected" : ""}>${text}</option>`,
      )}
    </select>
  </label>`;

/** Returns a button that runs the control `name` with this body. */
export const button = (label: string, name: string, body = {}) =>
  html`<button data-do="${name}" data-body="${JSON.stringify(body)}">${label}</button>`;

export const ON_OFF = { 0: "关", 1: "开" };

type Named = Record<string, { name: string }>;

/** Converts a table such as `{ key: { name } }` to the options that `choice` expects. */
export const namesOf = (options: Named) =>
  Object.fromEntries(Object.entries(options).map(([option, { name }]) => [option, name]));

export const engineerChoice = ({ engineers }: World) =>
  choice(
    "师傅",
    "mobile",
    "",
    Object.fromEntries(engineers.map(({ mobile, info }) => [mobile, info.name ?? mobile])),
  );

/** Returns the chosen option. Refuses an unknown one with a list of all, which helps with typing errors in tests. */
export const chosen = <Option>(options: Record<string, Option>, option = ""): Option =>
  options[option] ?? refuse(`可选：${Object.keys(options).join("、")}`);

/** Returns the table cell that identifies an order. */
export const orderCell = ({ orderNo, products }: Order) =>
  html`<td><b>${products[0]?.productTypeName}</b><br /><small>${orderNo}</small></td>`;

/** Returns a record that can be expanded. Because of its id, it stays open when the page is refreshed. */
export const folded = (id: string, title: string, record: unknown) =>
  html`<details id="${id}">
    <summary>${title}</summary>
    <pre>${JSON.stringify(record, null, 2)}</pre>
  </details>`;
