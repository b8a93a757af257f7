import { $apis } from "@/apis";
import { getObject } from "@/common/utils";
import { Failure, phone } from "@/kit";
import { $store } from "@/store";
import { postToStorage, storageErrorText } from "./form";
import { buildObjectKey, defaultSubDir, localAddressOf, type UploadFile } from "./key";
import type { Uploaded, UploadRequest } from "./request";

export const GO_OSS_RETRY_TIMEOUT_MS = 30_000;

/** Returns whether the servers allow uploads through the second channel. */
export function isOssRetryEnabled(): boolean {
  return Number($store.state.someControlConfigByGo.ossUploadRetryEnabled) === 1;
}

/** Uploads a file through the second channel, which gets its upload policy from another server. */
export async function uploadOssViaGoRetry<Request extends UploadRequest>(
  request: Request,
): Promise<Uploaded<Request>> {
  const { file, subDir, inputName, returnHandleUrl, formDataSupple: extraFields = {} } = request;
  const folder = { subDir: subDir || defaultSubDir, folderName: inputName ?? "" };
  const { data: policy } = await $apis.uploadGoOssPolicyApi(folder);
  if (!policy?.policy || !policy.signature) throw new Failure("Go OSS 配置不完整");

  await refuseWebPage(file);
  const key = buildObjectKey(file, subDir, inputName);
  const answer = await postToStorage(
    { file, key, extraFields, timeout: GO_OSS_RETRY_TIMEOUT_MS, onProgress: request.onProgress },
    policy,
  ).catch((failure) => {
    const timedOut = /timeout/i.test(failure?.errMsg);
    throw new Failure(timedOut ? `OSS 直传超时(${GO_OSS_RETRY_TIMEOUT_MS / 1000}s)` : "OSS 直传网络错误");
  });
  if (answer.statusCode !== 200) throw new Failure(storageErrorText(answer));

  const { url } = (await $apis.getOssObjectApi({ object: key })).data ?? {};
  if (!url) throw new Failure("getOssObject 未返回 url");
  return (returnHandleUrl ? getObject(url) : { Status: "Ok", url }) as Uploaded<Request>;
}

/** In a browser, throws if the file is an HTML page: the address of a deleted file may return the app's start page. */
async function refuseWebPage(file: UploadFile) {
  if (phone.system.info().platform !== "web") return;
  const { type } = await phone.files.open(localAddressOf(file));
  if (type.startsWith("text/html")) throw new Failure("待上传内容不是文件（type=text/html），已阻止上传");
}
