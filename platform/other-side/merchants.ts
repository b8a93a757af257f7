// Merchants that work with their own engineers, and their binding codes.
import { html } from "hono/html";
import { refuse } from "../refusal";
import { bindMerchant, MERCHANTS, merchantsOf, providerCodeOf } from "../world/merchants";
import { control, type Section } from "./section";

export default {
  title: "商户绑定",
  // The input names `merchant` and `provider` are the body fields that `bindProvider` reads, so
  // they must change together. The form starts with the code of the first merchant.
  view: () =>
    html`<table>
        ${MERCHANTS.map(
          ({ name, code }) =>
            html`<tr>
              <td>${name}</td>
              <td><b class="code">${code}</b></td>
            </tr>`,
        )}
      </table>
      <form data-do="bindProvider">
        <label>商户编码 <input name="merchant" value="${MERCHANTS[0]?.code}" /></label>
        <label>服务商编码 <input name="provider" value="FW10001" /></label>
        <button>商户绑定服务商</button>
      </form>`,
  reads: {
    /** Names of the bound merchants by the engineer's mobile number. */
    merchants: (world) =>
      Object.fromEntries(world.engineers.map((engineer) => [engineer.mobile, merchantsOf(engineer).names])),
  },
  controls: {
    bindProvider: control<{ merchant: string; provider: string }>(({ world, body }) => {
      // Compares the whole provider code, and `refuse` takes the place of a missing engineer.
      const engineer =
        world.engineers.find((one) => providerCodeOf(one) === body.provider) ?? refuse("没有这个服务商");
      // Code and name are taken from `MERCHANTS`, so the body can't supply a name of its own.
      const { code, name } =
        MERCHANTS.find((one) => one.code === body.merchant) ?? refuse("没有这个商户编码");
      // Runs after both lookups, so an unknown code on either side binds nothing.
      bindMerchant(engineer, code, name);
    }),
  },
} satisfies Section;
