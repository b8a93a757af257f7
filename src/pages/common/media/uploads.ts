import { computed, onScopeDispose, reactive, ref } from "vue";
import { showFailure } from "@/common/showFailure";
import { goBackOrHome, isWebAddress } from "@/common/utils";
import { onBackPress, phone, showModal, type PickedFile } from "@/kit";
import { retryWhenPossible } from "./failedUploads";
import { persistUploads, useUploadFolder } from "./unsentFiles";

/** More at once only take the line from each other until all of them time out. */
const SIDE_BY_SIDE = 4;

/** A picked file on its way to the storage. */
export interface Upload {
  path: string;
  percent: number;
  failed: boolean;
  /** Its address there, once it has arrived. */
  url: string;
  batch: number;
}

interface Way {
  /** Brings a file to its place; its address there, or a rejection once the user has been told. */
  store(path: string, onProgress: (percent: number) => void): Promise<string>;
  /** Comes before the files of a batch. */
  prepare?(): Promise<void>;
  /** Told once all files of a batch have arrived, in the order in which they were picked. */
  done(uploads: Upload[]): void;
}

let lastBatch = 0;

/**
 * Holds picked files until they are safe: a failed one waits to be sent again or given up, and its page is not left
 * without a question.
 */
export function useUploads({ store, prepare, done }: Way) {
  const uploads = ref<Upload[]>([]);
  const isSending = computed(() => uploads.value.some(({ url, failed }) => !url && !failed));

  async function add(files: Pick<PickedFile, "path">[]) {
    lastBatch += 1;
    const batch = lastBatch;
    uploads.value.push(...files.map(({ path }) => ({ path, percent: 0, failed: false, url: "", batch })));
    await send(uploads.value.filter((upload) => upload.batch === batch));
  }

  async function send(some: Upload[]) {
    for (const upload of some) Object.assign(upload, { percent: 0, failed: false });
    try {
      await prepare?.();
    } catch (failure) {
      showFailure(failure);
      for (const upload of some) upload.failed = true;
      return;
    }
    await Promise.all(some.map((upload) => inTurn(() => sendOne(upload))));
  }

  async function sendOne(upload: Upload) {
    // The page was left while it stood in line.
    if (!uploads.value.includes(upload)) return;
    try {
      upload.url = await store(upload.path, (percent) => (upload.percent = percent));
    } catch {
      upload.failed = true;
      return;
    }
    finish(upload.batch);
  }

  function finish(batch: number) {
    const arrived = uploads.value.filter((upload) => upload.batch === batch);
    if (arrived.length === 0 || arrived.some(({ url }) => !url)) return;
    uploads.value = uploads.value.filter((upload) => upload.batch !== batch);
    done(arrived);
  }

  /** Sends all failed files again: without a connection, that is the whole batch. */
  async function retry() {
    const failed = uploads.value.filter((upload) => upload.failed);
    if (failed.length) await send(failed);
  }
  retryWhenPossible(retry);

  function drop(given: Upload) {
    uploads.value = uploads.value.filter((upload) => upload !== given);
    phone.files.release(given.path);
    finish(given.batch);
  }

  if (!persistUploads(uploads, add)) keepPageWhile(() => uploads.value.length > 0);
  onScopeDispose(() => {
    for (const { path } of uploads.value) phone.files.release(path);
    uploads.value = [];
  });
  return { uploads, isSending, add, retry, drop };
}

let running = 0;
const waiting: (() => void)[] = [];

async function inTurn(task: () => Promise<void>) {
  if (running < SIDE_BY_SIDE) running += 1;
  else await new Promise<void>((go) => waiting.push(go));
  try {
    await task();
  } finally {
    const next = waiting.shift();
    if (next) next();
    else running -= 1;
  }
}

let isAsking = false;
let isLeaving = false;

/** Several grids of a page ask only one question. */
function keepPageWhile(isUnfinished: () => boolean) {
  onBackPress(() => {
    if (isLeaving || !isUnfinished()) return false;
    if (!isAsking) void askToLeave();
    return true;
  });
}

async function askToLeave() {
  isAsking = true;
  const { confirm } = await showModal({
    title: "还没有上传完",
    content: "现在离开，未上传的照片或视频需要重新拍摄或选择。",
    cancelText: "留在此页",
    confirmText: "离开",
  });
  isAsking = false;
  if (!confirm) return;
  isLeaving = true;
  goBackOrHome();
  isLeaving = false;
}

/**
 * Shows a picture that was just sent from the phone's own copy, without loading it again. Personal papers of a restored
 * form are loaded past the web view's cache, where a copy of an identity card would stay for months.
 */
export function useSentCopies() {
  const copies = reactive(new Map<string, string>());
  const requested = new Set<string>();
  const folder = useUploadFolder();
  let isClosed = false;
  onScopeDispose(() => {
    isClosed = true;
    for (const path of copies.values()) phone.files.release(path);
  });

  async function loadUncached(address: string) {
    requested.add(address);
    try {
      const { path } = phone.files.keep(await phone.files.open(address, { isCached: false }));
      if (isClosed) phone.files.release(path);
      else copies.set(address, path);
    } catch {
      // The storage may not allow scripts to read it; an <img> still shows it.
      copies.set(address, address);
    }
  }

  /** Returns an empty text while a personal paper is loading. */
  function nearest(address: string): string {
    const copy = copies.get(address);
    if (copy || !isWebAddress(address) || !folder()?.includes("/personal/")) return copy ?? address;
    if (!requested.has(address)) void loadUncached(address);
    return "";
  }

  return {
    keep: (uploads: Upload[]) => uploads.forEach(({ url, path }) => copies.set(url, path)),
    nearest,
  };
}
