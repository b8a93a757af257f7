import { html } from "hono/html";
import { refuse } from "../refusal";
import type { Order } from "../world/orders";
import type { World } from "../world/world";

/** A select with the present choice on it. */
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

/** Runs a control with this body. */
export const button = (label: string, name: string, body = {}) =>
  html`<button data-do="${name}" data-body="${JSON.stringify(body)}">${label}</button>`;

export const ON_OFF = { 0: "关", 1: "开" };

type Named = Record<string, { name: string }>;

/** Their names, for a choice among them. */
export const namesOf = (options: Named) =>
  Object.fromEntries(Object.entries(options).map(([option, { name }]) => [option, name]));

export const engineerChoice = ({ engineers }: World) =>
  choice(
    "师傅",
    "mobile",
    "",
    Object.fromEntries(engineers.map(({ mobile, info }) => [mobile, info.name ?? mobile])),
  );

/** What was chosen; tests that spell it wrong are told what there is. */
export const chosen = <Option>(options: Record<string, Option>, option = ""): Option =>
  options[option] ?? refuse(`可选：${Object.keys(options).join("、")}`);

/** The cell by which a table names an order. */
export const orderCell = ({ orderNo, products }: Order) =>
  html`<td><b>${products[0]?.productTypeName}</b><br /><small>${orderNo}</small></td>`;

/** A record that unfolds; by its id it stays open when the page is drawn again. */
export const folded = (id: string, title: string, record: unknown) =>
  html`<details id="${id}">
    <summary>${title}</summary>
    <pre>${JSON.stringify(record, null, 2)}</pre>
  </details>`;
