import { sendError } from "@/common/errorHandler";
import { showFailure } from "@/common/showFailure";
import { getObject, toast, uniqId } from "@/common/utils";
import { Failure, type HttpAnswer } from "@/kit";
import { asReported } from "../reportedFailure";
import type { ServerRecord } from "../types";
import { isOssRetryEnabled, uploadOssViaGoRetry } from "./fallback";
import { postToStorage, storageErrorText } from "./form";
import { buildObjectKey, defaultFolder, defaultSubDir, localAddressOf } from "./key";
import { originOf } from "./photoOrigin";
import { checkOssConfig, refreshPolicy, storedPolicy } from "./policy";
import type { Uploaded, UploadRequest } from "./request";

const TRY_AGAIN = "上传失败:oss,请重新点击上传";

/** Uploads a file. Shows a message if that fails, unless `hideFailToast` prevents it. */
export async function uploadOss<Request extends UploadRequest>(request: Request): Promise<Uploaded<Request>> {
  await checkOssConfig(request).catch((failure) => {
    if (!request.hideFailToast) showFailure(failure);
    throw failure;
  });
  return uploadToStorage(request);
}

/** Uploads a file with the policy in the store. Call `checkOssConfig` before, once for a batch of files. */
export async function uploadToStorage<Request extends UploadRequest>(
  request: Request,
): Promise<Uploaded<Request>> {
  const { file, formDataSupple, returnHandleUrl } = request;
  if (!file) throw new Error("文件不能为空");
  const subDir = request.subDir || defaultSubDir;
  const inputName = request.inputName || defaultFolder;
  const key = buildObjectKey(file, subDir, inputName);
  const supplement = { ...formDataSupple, ...(await pictureMetadata(key, localAddressOf(file))) };
  const policy = { ...storedPolicy() };
  const retry = () => tryFallback({ ...request, subDir, inputName, formDataSupple: supplement });

  let answer: HttpAnswer<string>;
  try {
    const extraFields = { "x:picid": uniqId(), ...supplement };
    answer = await postToStorage({ file, key, extraFields, onProgress: request.onProgress }, policy);
  } catch (failure) {
    const rescued = await retry();
    if (rescued) return rescued;
    sendError({ msg: "上传失败:uploadFile", errorInfo: failure });
    if (!request.hideFailToast) toast("当前网络情况较差,请连接wifi上传");
    throw asReported(failure);
  }

  if (answer.statusCode !== 200) {
    const rescued = await retry();
    if (rescued) return rescued;
    const errorInfo = { ...answer, data: storageErrorText(answer) };
    sendError({ msg: "上传失败:oss", errorInfo, ossConfig: policy });
    await refreshPolicy(subDir, request.inputName).catch(() => {});
    toast(TRY_AGAIN);
    throw asReported(new Failure("上传失败"));
  }
  const stored = readStored(answer.data);
  return (returnHandleUrl ? getObject(stored.url) : stored) as Uploaded<Request>;
}

/** Returns when and where a photo was taken, if it proves work or costs. The servers print both on the photo. */
async function pictureMetadata(key: string, path: string): Promise<Record<string, unknown>> {
  if (!/orderVerification|surchargeApplication/.test(key)) return {};
  const { at, longitude, latitude } = await originOf(path);
  return { "x-oss-meta-times": at, "x-oss-meta-lon": longitude, "x-oss-meta-lat": latitude };
}

async function tryFallback<Request extends UploadRequest>(
  request: Request,
): Promise<Uploaded<Request> | undefined> {
  if (!isOssRetryEnabled()) return undefined;
  try {
    return await uploadOssViaGoRetry(request);
  } catch (failure) {
    const { message, errMsg, msg } = (failure ?? {}) as ServerRecord;
    console.warn("second upload channel:", message ?? errMsg ?? msg);
    return undefined;
  }
}

/** Reads the record of the stored file from the storage's answer. Shows a message and throws if it has no address. */
function readStored(text: string): ServerRecord & { url: string } {
  let stored: ServerRecord | null = null;
  try {
    stored = JSON.parse(text);
  } catch {
    // `stored` stays null, which is handled below.
  }
  if (!stored?.url) {
    toast(TRY_AGAIN);
    throw new Failure("解析响应失败");
  }
  return stored as ServerRecord & { url: string };
}
