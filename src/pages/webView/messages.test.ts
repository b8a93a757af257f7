import { expect, it, vi } from "vitest";
import type { PageEntry } from "@/kit";
import { useMessages } from "./messages";

vi.mock("@/config/services.config", () => ({
  $mServices: { partnerSignInPage: "https://partner.example/signIn" },
}));

const everyAct = { rightOf: (permission: unknown) => permission === "CAMERA" && "camera" };
const record = { authName: "CAMERA" };

async function acceptedFrom(origin: string, { isPlatform = false, mayUse = false } = {}) {
  const messages = useMessages(everyAct as never, async () => mayUse);
  const sender = { origin, isPlatform, isInFront: true, page: {} as PageEntry, answer() {} };
  const accepted = Object.entries(messages).map(
    async ([kind, [from]]) => (await from(sender, record)) && kind,
  );
  return (await Promise.all(accepted)).filter(Boolean);
}

it("accepts from external pages only messages that the engineer can refuse", async () => {
  const stranger = "https://partner.example.evil.tld";
  expect(await acceptedFrom(stranger)).toEqual(["share"]);
  expect(await acceptedFrom("https://partner.example")).toEqual(["dodSignIn", "share"]);
  const asked = ["getLocation", "openMapApp", "saveImage", "getAuthForApp"];
  expect(await acceptedFrom(stranger, { mayUse: true })).toEqual(["share", ...asked]);
});
