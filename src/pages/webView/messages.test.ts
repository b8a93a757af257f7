import { expect, it, vi } from "vitest";
import { useMessages } from "./messages";

vi.mock("@/config/services.config", () => ({
  $mServices: { partnerSignInPage: "https://partner.example/signIn" },
}));

const everyAct = { rightOf: (permission: unknown) => permission === "CAMERA" && "camera" };
const record = { authName: "CAMERA" };

async function heardOf(origin: string, { isPlatform = false, mayUse = false } = {}) {
  const messages = useMessages(everyAct as never, async () => mayUse);
  const sender = { origin, isPlatform, answer() {} };
  const heard = Object.entries(messages).map(async ([kind, [from]]) => (await from(sender, record)) && kind);
  return (await Promise.all(heard)).filter(Boolean);
}

it("hears of strangers only what the engineer decides on", async () => {
  const stranger = "https://partner.example.evil.tld";
  expect(await heardOf(stranger)).toEqual(["share"]);
  expect(await heardOf("https://partner.example")).toEqual(["dodSignIn", "share"]);
  const asked = ["getLocation", "openMapApp", "saveImage", "getAuthForApp"];
  expect(await heardOf(stranger, { mayUse: true })).toEqual(["share", ...asked]);
});
