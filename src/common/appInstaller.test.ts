import { beforeEach, expect, it, vi } from "vitest";

const fake = vi.hoisted(() => ({ downloadFile: vi.fn(), toast: vi.fn() }));
vi.mock("@/kit", async (original) => ({ ...(await original<object>()), downloadFile: fake.downloadFile }));
vi.mock("./utils", async (original) => ({ ...(await original<object>()), toast: fake.toast }));

import { phone, storage } from "@/kit";
import { $store } from "@/store";
import { deleteOldPackage, doUpdateApp } from "./appInstaller";

const own = `${location.origin}/app.apk`;
const installed: string[] = [];
const deleted: string[] = [];
/** Files that the phone's installer refuses. */
let broken: string[] = [];

beforeEach(() => {
  installed.length = 0;
  deleted.length = 0;
  broken = [];
  fake.downloadFile.mockReset().mockResolvedValue({ statusCode: 200, tempFilePath: "fresh" });
  phone.files.size = async (path) => (path === "empty" ? 0 : 9);
  phone.files.save = async (path) => path;
  phone.files.deleteSaved = async (path) => void deleted.push(path);
  phone.runtime.quit = async () => {};
  phone.runtime.install = async (path) => {
    if (broken.includes(path)) throw { errMsg: "install:fail" };
    installed.push(path);
  };
});

async function update({ url = own, kept = "" } = {}) {
  $store.commit("SET_DOWNLOADPROGRESS", null);
  $store.commit("SET_UPDATEAPP", { versionId: "2.0.0", url, type: "apk", hasNewVersion: true });
  if (kept) storage.set("APP_INSTALL_CACHE", { versionId: "2.0.0", filePath: kept });
  await doUpdateApp();
  const { downloadProgress, updateAppData } = $store.state;
  return { installed, isUsable: downloadProgress === null, isOffered: Boolean(updateAppData.hasNewVersion) };
}

it.each([
  ["a new package", "", ["fresh"]],
  ["a package that was downloaded before", "kept", ["kept"]],
  ["a new package if the stored one is empty", "empty", ["fresh"]],
  ["a new package if the stored one is broken", "broken", ["fresh"]],
])("installs %s", async (_, kept, expected) => {
  broken = ["broken"];
  expect(await update({ kept })).toEqual({ installed: expected, isUsable: false, isOffered: true });
});

it.each([
  ["has been installed", undefined, ["kept"]],
  ["was replaced by a newer version", "3.0.0", ["kept"]],
  ["is still offered, and may be being installed", "2.0.0", []],
])("deletes the stored package only when it is no longer needed: it %s", async (_, offered, expected) => {
  await update({ kept: "kept" });
  await deleteOldPackage(offered);
  await deleteOldPackage(offered);
  expect(deleted).toEqual(expected);
});

it.each([
  ["the download", () => fake.downloadFile.mockRejectedValue({ errMsg: "downloadFile:fail" })],
  ["the server", () => fake.downloadFile.mockResolvedValue({ statusCode: 404, tempFilePath: "page" })],
  ["the installer", () => (broken = ["fresh"])],
])("can be tried again when %s fails", async (_, fail) => {
  fail();
  expect(await update()).toEqual({ installed: [], isUsable: true, isOffered: true });
  expect(storage.get("APP_INSTALL_CACHE")).toBe("");
});

it.each(["https://evil.tld/app.apk", `${own.replace("//", "//x@evil.tld/")}`, "file:///app.apk"])(
  "withdraws an update from %s, which is not one of the platform's addresses",
  async (url) => {
    expect(await update({ url })).toEqual({ installed: [], isUsable: true, isOffered: false });
    expect(fake.downloadFile).not.toHaveBeenCalled();
  },
);

it("keeps the package when the engineer refuses to install it, and says so", async () => {
  phone.runtime.install = () => Promise.reject({ errMsg: "install:fail Permission denied" });
  expect(await update()).toEqual({ installed: [], isUsable: true, isOffered: true });
  expect(fake.toast).toHaveBeenLastCalledWith("请允许本应用安装新版本，再重试");
  expect(storage.get("APP_INSTALL_CACHE")).toMatchObject({ filePath: "fresh" });
});

it("withdraws an update that this phone cannot install", async () => {
  phone.runtime.install = () => Promise.reject({ errMsg: "install:fail not available" });
  expect(await update()).toEqual({ installed: [], isUsable: true, isOffered: false });
});
