import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { setClock } from "@/common/utils/clock";
import { Failure } from "@/kit/failure";
import {
  forgetPhotoPlace,
  measurePhotoPlace,
  noteOrigin,
  originPrefix,
  restoreOrigin,
  uploadOss,
} from "./index";
import { buildObjectKey } from "./key";

const fake = vi.hoisted(() => ({
  uploadFile: vi.fn(),
  openFile: vi.fn(),
  getOssConfig: vi.fn(),
  goPolicy: vi.fn(),
  getOssObjectApi: vi.fn(),
  sendError: vi.fn(),
  toast: vi.fn(),
  position: vi.fn(),
  state: {} as Record<string, unknown>,
}));

vi.mock("@/kit", async () => ({
  ...(await import("@/kit/failure")),
  ...(await import("@/kit/timing")),
  uploadFile: fake.uploadFile,
  phone: {
    system: { info: () => ({ platform: "web" }) },
    files: { open: fake.openFile },
    location: { current: fake.position },
  },
}));
vi.mock("@/store", () => ({
  $store: { state: fake.state, commit: (_: string, place: unknown) => (fake.state.writeOffAddress = place) },
}));
vi.mock("@/apis", () => ({
  $apis: { uploadGoOssPolicyApi: fake.goPolicy, getOssObjectApi: fake.getOssObjectApi },
}));
vi.mock("@/common/utils", () => ({
  toast: fake.toast,
  uniqId: () => 7,
  getObject: (url: string) => url.split("com/")[1],
}));
vi.mock("@/common/appEntryController", () => ({ $AppEntryController: { getOssConfig: fake.getOssConfig } }));
vi.mock("@/common/errorHandler", () => ({ sendError: fake.sendError }));
vi.mock("@/common/showFailure", () => ({ showFailure: ({ errMsg }: Failure) => fake.toast(errMsg) }));

const NOW = 1_700_000_000_000;
const file = { path: "blob:http://phone/1#/photo.jpg" };
const stored = { url: "https://store.com/userImage/file/x.jpg" };
const accepted = { statusCode: 200, data: JSON.stringify(stored), header: {} };
const refused = {
  statusCode: 403,
  data: "<Code>Expired</Code><SignatureProvided>s3cret</SignatureProvided>",
  header: {},
};

beforeEach(() => {
  vi.resetAllMocks();
  vi.useFakeTimers({ now: NOW, toFake: ["Date"] });
  vi.spyOn(console, "warn").mockImplementation(() => {});
  Object.assign(fake.state, {
    ossConfig: { host: "//store.com", signature: "s", expire: NOW / 1000 + 60, key: "userImage" },
    writeOffAddress: {},
    someControlConfigByGo: {},
  });
  fake.getOssConfig.mockResolvedValue({});
  fake.goPolicy.mockResolvedValue({
    data: { host: "http://localhost:3000/second", policy: "p", signature: "s" },
  });
  fake.openFile.mockResolvedValue({ type: "image/jpeg" });
  fake.getOssObjectApi.mockImplementation(async ({ object }) => ({
    data: { url: `https://store.com/${object}` },
  }));
});

test.each([
  [
    "blob:http://phone/1#/IMG_0012.edit.jpg",
    "order/orderVerification/2024",
    "userImage/order/orderVerification/2024/",
  ],
  ["/storage/my IMG_+0012.jpg", "", "userImage/"],
])("stores %s in the folder %j without spaces and plus signs", (path, folder, key) => {
  const name = path.includes("my") ? "myIMG_0012.jpg" : "IMG_0012.jpg";
  expect(buildObjectKey({ path }, undefined, folder)).toBe(`${key}${NOW}-${name}`);
});

test.each([
  ["not if it is valid for 60 more seconds", {}, undefined, 0],
  ["if it expires in 59 seconds", { expire: NOW / 1000 + 59 }, undefined, 1],
  ["if it is for another sub-directory", {}, "userVideo/file", 1],
])("requests a new upload policy: %s", async (_, change, subDir, fetched) => {
  Object.assign(fake.state.ossConfig as object, change);
  fake.uploadFile.mockResolvedValue(accepted);
  await expect(uploadOss({ file, subDir })).resolves.toEqual(stored);
  expect(fake.getOssConfig).toHaveBeenCalledTimes(fetched);
  expect(fake.uploadFile.mock.calls[0][0].url).toBe("https://store.com");
});

/** Uploads a proof photo and returns the time and the position that are sent with it. */
async function sentOrigin(path: string) {
  fake.uploadFile.mockResolvedValue(accepted);
  await uploadOss({ file: { path }, inputName: "order/orderVerification/1" });
  const { formData } = fake.uploadFile.mock.calls.at(-1)?.[0] ?? {};
  return [formData["x-oss-meta-times"], formData["x-oss-meta-lon"], formData["x-oss-meta-lat"]];
}

test("sends a proof photo with the servers' time and the position at which it was taken", async () => {
  const serversNow = NOW + 3600_000;
  setClock({ date: new Date(serversNow).toUTCString() });
  onTestFinished(() => setClock({ date: new Date(NOW).toUTCString() }));
  fake.position.mockResolvedValueOnce({ longitude: 121.4, latitude: 31.2 });
  const measured = measurePhotoPlace();
  noteOrigin("taken while measuring");
  await measured;
  noteOrigin("taken here");
  const stored = `${originPrefix()}photo.jpg`;
  forgetPhotoPlace();
  fake.position.mockRejectedValueOnce(new Error("no position"));
  void measurePhotoPlace();
  noteOrigin("taken in the basement");

  vi.setSystemTime(NOW + 7200_000);
  fake.position.mockResolvedValueOnce({ longitude: 120, latitude: 30 });
  await measurePhotoPlace();
  restoreOrigin("from before a restart", stored);
  restoreOrigin("without a position", `${serversNow}-a1,2.jpg`);
  expect(await sentOrigin("taken while measuring")).toEqual([serversNow, 121.4, 31.2]);
  expect(await sentOrigin("taken here")).toEqual([serversNow, 121.4, 31.2]);
  expect(await sentOrigin("taken in the basement")).toEqual([serversNow, undefined, undefined]);
  expect(await sentOrigin("from before a restart")).toEqual([serversNow, "121.400000", "31.200000"]);
  expect(await sentOrigin("without a position")).toEqual([serversNow, undefined, undefined]);
  expect(await sentOrigin("new")).toEqual([serversNow + 7200_000, 120, 30]);
});

test("sends a photo with the position that was found while the camera was open, if the phone finds none afterwards", async () => {
  onTestFinished(forgetPhotoPlace);
  fake.position.mockResolvedValueOnce({ longitude: 121.4, latitude: 31.2 });
  fake.position.mockRejectedValueOnce(new Error("no position"));
  void measurePhotoPlace();
  void measurePhotoPlace();
  noteOrigin("taken at once");
  expect((await sentOrigin("taken at once")).slice(1)).toEqual([121.4, 31.2]);
});

test("uploads a proof photo without a position if the phone never answers where it is", async () => {
  vi.useFakeTimers();
  fake.position.mockReturnValueOnce(new Promise(() => {}));
  void measurePhotoPlace();
  onTestFinished(forgetPhotoPlace);
  const sent = sentOrigin("taken during the question");
  await vi.advanceTimersByTimeAsync(20_000);
  expect((await sent).slice(1)).toEqual([undefined, undefined]);
});

test("retries a refused upload through the second channel if the servers allow it", async () => {
  fake.state.someControlConfigByGo = { ossUploadRetryEnabled: "1" };
  fake.uploadFile.mockResolvedValueOnce(refused).mockResolvedValueOnce({ ...accepted, data: "" });
  const key = await uploadOss({ file, inputName: "file/1", returnHandleUrl: true });

  expect(key).toBe(`userImage/file/1/${NOW}-photo.jpg`);
  expect(fake.uploadFile.mock.calls[1][0]).toMatchObject({
    url: "http://localhost:3000/second",
    timeout: 30000,
  });
  expect(fake.toast).not.toHaveBeenCalled();
  expect(fake.sendError).not.toHaveBeenCalled();
});

test.each([
  ["is refused", refused, "上传失败:oss,请重新点击上传", "上传失败", 1],
  ["gets no answer", undefined, "当前网络情况较差,请连接wifi上传", "uploadFile:fail", 0],
])(
  "shows an error when an upload %s, also if the second channel fails",
  async (_, answer, toast, message, refreshed) => {
    for (const ossUploadRetryEnabled of [0, 1]) {
      vi.clearAllMocks();
      fake.state.someControlConfigByGo = { ossUploadRetryEnabled };
      fake.uploadFile.mockImplementation(async () => answer ?? Promise.reject(new Error("uploadFile:fail")));
      await expect(uploadOss({ file })).rejects.toThrow(message);
      expect(fake.goPolicy).toHaveBeenCalledTimes(ossUploadRetryEnabled);
      expect(fake.toast.mock.calls).toEqual([[toast]]);
      expect(fake.getOssConfig).toHaveBeenCalledTimes(refreshed);
      expect(JSON.stringify(fake.sendError.mock.calls)).not.toContain("s3cret");
    }
  },
);

test.each([
  [
    "the request for the policy gets no answer",
    () => fake.getOssConfig.mockRejectedValue(new Failure("request:fail")),
    "request:fail",
  ],
  [
    "the storage's answer has no address",
    () => fake.uploadFile.mockResolvedValue({ ...accepted, data: "<html>" }),
    "oss",
  ],
])("shows an error when %s", async (_, arrange, message) => {
  fake.state.ossConfig = {};
  arrange();
  await expect(uploadOss({ file })).rejects.toThrow();
  expect(fake.toast.mock.calls).toEqual([[expect.stringContaining(message)]]);
});
