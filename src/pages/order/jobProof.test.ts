import { expect, test, vi } from "vitest";
import type { OrderWork } from "@/apis/records/order";
import { hasTaken, isRecorded } from "./jobProof";

const order = vi.hoisted(() => ({ orderDetail: { status: "3" }, operates: {} as Record<string, string> }));
vi.mock("@/apis", () => ({ $apis: { getOrderDetail: async () => ({ data: order }) } }));

const at = (key: string) => `https://store.com/${key}?sign=1`;
const photos = (...names: string[]) =>
  JSON.stringify({ door: names.map((name) => `a/${name}.jpg`), sn: ["S1"] });
const visit = JSON.stringify({ default: { reInstallReason: "缺件", reInstallPics: "a/f1.jpg,a/f2.jpg" } });
const failed = (...names: string[]): OrderWork => ({
  servicePics: [],
  failWorkInfo: { default: { imgs: names.map((name) => at(`a/${name}.jpg`)) } },
});

test.each<[boolean | undefined, string, Parameters<typeof isRecorded>[0], OrderWork]>([
  [true, "the signature", { customerSignature: "a/s1.png" }, { customerSignaturePic: at("a/s1.png") }],
  [
    false,
    "the same photos with another phone's signature",
    { customerSignature: "a/s1.png", servicePics: photos("1") },
    { customerSignaturePic: at("a/s2.png"), servicePics: { door: [at("a/1.jpg")] } },
  ],
  [
    true,
    "all photos",
    { servicePics: photos("1", "2") },
    { servicePics: { door: [at("a/1.jpg"), at("a/2.jpg")], sn: ["S1"] }, failWorkInfo: [] },
  ],
  [
    undefined,
    "other photos",
    { servicePics: photos("1") },
    { servicePics: { door: [at("a/9.jpg")], sn: ["S1"] } },
  ],
  [undefined, "no photos", { servicePics: photos() }, { servicePics: { sn: ["S1"] } }],
  [true, "the photos for another visit", { reInstall: visit }, failed("f2", "f1")],
  [undefined, "other photos for another visit", { reInstall: visit }, failed("f9")],
])("returns %s for a record with %s", (expected, _, sent, work) => {
  expect(isRecorded(sent, work)).toBe(expected);
});

test.each([
  [false, "is still open", { isDone: false, minutes: 0 }, { inspection: "验货" }],
  [true, "was taken since", { isDone: false, minutes: 0 }, {}],
  [false, "had been taken before", { isDone: true, minutes: 0 }, {}],
  [undefined, "was taken, but perhaps later by another phone", { isDone: false, minutes: 30 }, {}],
])("returns %s for a step that %s", async (expected, _, { isDone, minutes }, operates) => {
  order.operates = operates as Record<string, string>;
  expect(await hasTaken("1", "inspection", { isDone, at: Date.now() - minutes * 60_000 })).toBe(expected);
});

test("can't say who has taken a step that was still open after the attempt", async () => {
  const before = { isDone: false, at: Date.now() };
  order.operates = { inspection: "验货" };
  expect(await hasTaken("1", "inspection", before)).toBe(false);
  order.operates = {};
  expect(await hasTaken("1", "inspection", before)).toBeUndefined();
});
