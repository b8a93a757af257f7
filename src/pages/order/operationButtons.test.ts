import { expect, it } from "vitest";
import type { Operates } from "@/apis/records/order";
import { cardButtons, detailButtons } from "./operationButtons";

const offered = (...keys: string[]): Operates => Object.fromEntries(keys.map((key) => [key, `名称 ${key}`]));
const keysOf = (buttons: { key: string }[]) => buttons.map(({ key }) => key);

it.each<[string, Operates, card: string[], detail: string[]]>([
  [
    "only operations without a button",
    offered("appointFailed", "delayAppoint", "addThirdpartyFiveStarPic"),
    [],
    [],
  ],
  ["an operation without a name", { call: "", signIn: "上门打卡" }, ["signIn"], ["signIn"]],
  [
    "sharing, fees and payments",
    offered(
      "call",
      "riskConfirm",
      "chargingStation",
      "applyExtraFee",
      "chargeCustomer",
      "signIn",
      "installShow",
    ),
    ["call", "riskConfirm", "applyExtraFee", "signIn", "installShow", "chargeCustomer", "chargingStation"],
    ["installShow", "applyExtraFee", "call", "signIn", "chargeCustomer", "chargingStation", "riskConfirm"],
  ],
])(
  "returns the buttons of the order card and the order page in their order: %s",
  (_, operates, card, detail) => {
    expect(keysOf(cardButtons(operates))).toEqual(card);
    expect(keysOf(detailButtons(operates))).toEqual(detail);
  },
);
