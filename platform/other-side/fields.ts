import { html } from "hono/html";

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
