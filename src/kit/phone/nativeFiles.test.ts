import { beforeEach, expect, it, vi } from "vitest";

const plugin = vi.hoisted(() => ({
  downloadFile: vi.fn(),
  deleteFile: vi.fn(async () => {}),
  getUri: async ({ path }: { path: string }) => ({ uri: `file:///cache/${path}` }),
  report: (_: object) => {},
  async addListener(_: string, listener: (progress: object) => void) {
    plugin.report = listener;
    return { remove: async () => void (plugin.report = () => {}) };
  },
}));
vi.mock("@capacitor/core", () => ({
  Capacitor: { convertFileSrc: (uri: string) => uri.replace("file://", "https://localhost") },
  registerPlugin: () => ({}),
}));
vi.mock("@capacitor/filesystem", () => ({ Directory: { Cache: "CACHE" }, Filesystem: plugin }));

import { nativeDownload } from "./nativeFiles";

const url = "https://host/app.apk";
const percents: number[] = [];
const download = () =>
  nativeDownload({
    url,
    extension: "apk",
    signal: new AbortController().signal,
    onProgress: (percent) => percents.push(percent),
  });

beforeEach(() => {
  percents.length = 0;
  plugin.deleteFile.mockClear();
});

it("downloads to the app's own folder, where no permission is needed, and reports the progress", async () => {
  plugin.downloadFile.mockImplementation(async () => {
    plugin.report({ url: "https://host/other.jpg", bytes: 9, contentLength: 10 });
    plugin.report({ url, bytes: 1, contentLength: 3 });
  });
  const { statusCode, tempFilePath } = await download();
  expect(statusCode).toBe(200);
  expect(tempFilePath).toMatch(/^https:\/\/localhost\/cache\/\w+\.apk$/);
  expect(plugin.downloadFile).toHaveBeenCalledWith(expect.objectContaining({ url, directory: "CACHE" }));
  expect(percents).toEqual([33]);
});

it("deletes the part that has arrived when a download fails", async () => {
  plugin.downloadFile.mockRejectedValue({ message: "unexpected end of stream" });
  await expect(download()).rejects.toBeTruthy();
  const [[{ path }]] = plugin.downloadFile.mock.calls.slice(-1) as [[{ path: string }]];
  expect(plugin.deleteFile).toHaveBeenCalledWith(expect.objectContaining({ directory: "CACHE", path }));
});
