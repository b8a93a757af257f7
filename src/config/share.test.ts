import { expect, it, vi } from "vitest";
import { waysToShare, weChatCard } from "@/kit/share/ways";
import { shareOffer } from "./share";

vi.mock("@/apis", () => ({ apiByName: vi.fn() }));
vi.mock("@/apis/http", () => ({ http: {} }));
vi.mock("@/common/utils", async () => ({
  ...(await vi.importActual<object>("@/common/utils/addresses")),
  isSaas: () => true,
  toast: vi.fn(),
  webFrontEnd: () => "https://web",
}));
vi.mock("@/store", () => ({ $store: { state: { smallRoutineId: "gh_1" } } }));

const invitation = {
  url: "/tvd/appnew/invite?code=1",
  title: "招募师傅",
  desc: "收入更高",
  smallRoutineUrl: "/pages/index/index?code=1",
  imageUrl: "/tvd/appnew/big.png",
  wxImageUrl: "/tvd/appnew/small.png",
};
const message = { title: "招募师傅", text: "收入更高" };
const url = "https://web/tvd/appnew/invite?code=1";
const big = "https://web/tvd/appnew/big.png";
const target = { id: "gh_1", type: 0, path: "/pages/index/index?code=1" };
const miniProgram = { kind: "miniProgram", ...message, target, url, picture: big };
const page = { kind: "page", ...message, url, picture: "https://web/tvd/appnew/small.png" };
const finished = { ...invitation, appShareType: 2, appShareImageUrl: "https://files/done.png" };
const picture = { kind: "picture", title: "招募师傅", picture: "https://files/done.png" };

it.each([
  ["an invitation", invitation, miniProgram, page],
  ["a page without a mini program", { ...invitation, smallRoutineUrl: "" }, page, page],
  ["a picture", finished, picture, picture],
  [
    "a picture for the mini program alone",
    { ...invitation, url: "" },
    { ...miniProgram, url: "" },
    { kind: "picture", ...message, picture: big },
  ],
])("shares %s with WeChat friends and in Moments, each in its own form", (_, info, friend, moments) => {
  const offer = shareOffer(info);
  expect(weChatCard("friend", offer)).toEqual(friend);
  expect(weChatCard("moments", offer)).toEqual(moments);
});

it.each([
  [invitation, ["friend", "moments", "copy", "others"]],
  [{ ...invitation, hideAppWxFriendAndTimeLine: true }, ["copy"]],
  [{ ...finished, hideAppWxFriendAndTimeLine: true }, ["save"]],
])("offers %o by the ways %j", (info, ways) => {
  expect(waysToShare(shareOffer(info))).toEqual(ways);
});

it.each([
  "file:///data/data/app/databases/session",
  "https://localhost/_capacitor_file_/data/data/app/databases/session",
  "http://LOCALHOST:80/%5Fcapacitor_file_/data/session",
  "content://contacts/1",
  "javascript:alert(1)",
])("never shares %s, although a web page or link asks for it", (address) => {
  vi.stubGlobal("location", new URL("https://localhost/"));
  const fields = { url: address, imageUrl: address, wxImageUrl: address, appShareImageUrl: address };
  for (const appShareType of [0, 2]) {
    const offer = shareOffer({ ...fields, smallRoutineUrl: "/pages/index", appShareType });
    expect(JSON.stringify(offer)).not.toContain(address);
  }
  vi.unstubAllGlobals();
});

it("shares a picture that the app has drawn", () => {
  const drawn = "blob:https://localhost/1f0c#/done.jpg";
  expect(shareOffer({ appShareType: 2, appShareImageUrl: drawn }).imageUrl).toBe(drawn);
});
