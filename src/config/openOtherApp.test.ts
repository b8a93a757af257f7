import { readFileSync } from "node:fs";
import { expect, it, vi } from "vitest";
import { addressKind } from "@/kit/phone/openAddress";
import { completePropertyList } from "../../tools/phone/projectTexts.mjs";

const system = vi.hoisted(() => ({ osName: "" }));
vi.mock("@/kit", () => ({ phone: { system: { info: () => system } } }));
vi.mock("@/common/utils", () => ({}));
vi.mock("@/utils/frontendSetPoint", () => ({}));

import { schemeHandler } from "./openOtherApp";

/** This app itself and the phone's app shop need no entry. */
const others = schemeHandler.filter(({ name }) => !["App Store", "Qelvano"].includes(name));

it.each(["iOS", "Android"])("lists each app where %s looks for it, and may open its address", (osName) => {
  system.osName = osName;
  const known =
    osName === "iOS"
      ? completePropertyList("</dict></plist>").toLowerCase()
      : readFileSync("tools/phone/plugins/android/src/main/AndroidManifest.xml", "utf8");
  for (const { name, pname, scheme } of others) {
    const [kind = ""] = scheme.toLowerCase().split(":");
    if (osName === "Android") expect(known, name).toContain(`"${pname}"`);
    else if (kind !== "https") expect(known, name).toContain(`<string>${kind}</string>`);
    expect(addressKind(scheme), name).toBeDefined();
  }
});
