import { beforeEach, expect, it, onTestFinished, vi } from "vitest";

/** Files on the phone's disk by folder and path. */
const disk = vi.hoisted(() => new Map<string, string>());
const camera = vi.hoisted(() => ({ getPhoto: vi.fn(), deletePicture: vi.fn(), room: Infinity }));

vi.mock("@capacitor/core", () => ({
  Capacitor: {
    getPlatform: () => "android",
    convertFileSrc: (uri: string) => `data:image/jpeg;base64,${disk.get(uri)}`,
  },
  registerPlugin: () => ({ deletePicture: camera.deletePicture }),
}));
vi.mock("@capacitor/camera", () => ({
  Camera: { getPhoto: camera.getPhoto },
  CameraResultType: {},
  CameraSource: {},
}));
vi.mock("@capacitor/filesystem", () => {
  type Place = { directory: string; path: string };
  const at = ({ directory, path }: Place) => `${directory}/${path}`;
  const write = async ({ data, ...place }: Place & { data: string }) => {
    if (disk.size >= camera.room) throw new Error("ENOSPC");
    disk.set(at(place), (disk.get(at(place)) ?? "") + data);
  };
  return {
    Directory: { Cache: "cache", LibraryNoCloud: "files" },
    Filesystem: {
      mkdir: async () => {},
      readdir: async (folder: Place) => ({
        files: [...disk.keys()]
          .filter((file) => file.startsWith(`${at(folder)}/`))
          .map((file) => ({ name: file.slice(at(folder).length + 1) })),
      }),
      getUri: async (place: Place) => ({ uri: at(place) }),
      writeFile: write,
      appendFile: write,
      deleteFile: async (place: Place) => void disk.delete(at(place)),
      async rename(move: { from: string; directory: string; to: string; toDirectory: string }) {
        const from = `${move.directory}/${move.from}`;
        disk.set(`${move.toDirectory}/${move.to}`, disk.get(from) ?? "");
        disk.delete(from);
      },
    },
  };
});
vi.mock("./platform", () => ({ isPhoneApp: true }));

import { isStorageFull } from "../database";
import { events } from "../events";
import { fileStore } from "../fileStore";
import { chooseImage, keepRestoredPicture } from "./nativeCamera";

const photo = { webPath: "data:image/jpeg;base64,cGl4ZWxz", path: "file:///cache/1.jpg", format: "jpeg" };
const place = "7/repair/QL1/产品铭牌 100%/";

beforeEach(() => {
  disk.clear();
  camera.room = Infinity;
  camera.deletePicture.mockReset().mockResolvedValue(undefined);
});

it("keeps a picture for its form field, once, if Android returns it only after a restart", async () => {
  // The camera never answers, because the app is closed while it is open.
  camera.getPhoto.mockReturnValue(new Promise(() => {}));
  void chooseImage({ source: ["camera"], keepAt: `${place}1700000000000-` });

  const result = { pluginId: "Camera", methodName: "getPhoto", success: true, data: photo };
  const reopened: number[] = [];
  onTestFinished(events.on("closedByCamera", () => reopened.push(disk.size)));
  await keepRestoredPicture(result);
  await keepRestoredPicture(result);
  // The form opens once, when the picture is there.
  expect(reopened).toEqual([1]);

  const keys = await fileStore.keys();
  expect(keys).toEqual([expect.stringMatching(/^7\/repair\/QL1\/产品铭牌 100%\/\d{13}-\w+\.jpg$/)]);
  expect(await (await fileStore.get(keys[0]))?.text()).toBe("pixels");
  expect(camera.deletePicture).toHaveBeenCalledWith({ path: photo.path });
  await fileStore.remove(keys[0]);
  expect([disk.size, await fileStore.get(keys[0])]).toEqual([0, undefined]);
});

it("does not keep a picture again after a restart if the app has already received it", async () => {
  camera.getPhoto.mockResolvedValue(photo);
  const [{ name, size }] = await chooseImage({ source: ["camera"], keepAt: place });
  expect([name, size]).toEqual([expect.stringMatching(/\.jpg$/), 6]);
  await keepRestoredPicture({ pluginId: "Camera", methodName: "getPhoto", success: true, data: photo });
  expect(disk.size).toBe(0);
});

it("reports a picture that can't be read, instead of returning an empty one", async () => {
  camera.getPhoto.mockResolvedValue(photo);
  vi.stubGlobal("fetch", async () => new Response("", { status: 404 }));
  await expect(chooseImage({ source: ["camera"] })).rejects.toThrow("openFile:fail");
  vi.unstubAllGlobals();
});

it("never stores a file outside of its folder, and reports a full phone", async () => {
  await fileStore.put("7/../../../databases/x", new Blob(["a"]));
  expect([...disk.keys()]).toEqual(["files/kept/7=2F..=2F..=2F..=2Fdatabases=2Fx"]);
  camera.room = 1;
  expect(isStorageFull(await fileStore.put("7/b", new Blob(["b"])).catch((failure) => failure))).toBe(true);
  expect(await fileStore.keys()).toHaveLength(1);
});
