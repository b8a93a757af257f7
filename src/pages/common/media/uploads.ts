import { computed, onScopeDispose, reactive, ref } from "vue";
import { noteOrigin } from "@/apis/oss";
import { showFailure } from "@/common/showFailure";
import { goBackOrHome, isWebAddress } from "@/common/utils";
import { onBackPress, phone, showModal, useIsCurrentPage, type PickedFile } from "@/kit";
import { retryWhenPossible } from "./failedUploads";
import { persistUploads, useUploadFolder } from "./unsentFiles";

/** Maximum number of parallel uploads. More would slow each other down until all of them time out. */
const MAX_PARALLEL = 4;

/** A picked file that is being uploaded. */
export interface Upload {
  path: string;
  percent: number;
  failed: boolean;
  /** Address in the storage; empty until the file has arrived. */
  url: string;
  batch: number;
}

interface UploadOptions {
  /** Uploads a file and returns its address. If it rejects, it has already shown why. */
  store(path: string, onProgress: (percent: number) => void): Promise<string>;
  /** Runs before each batch is uploaded. */
  prepare?(): Promise<void>;
  /** Called when all files of a batch have arrived, in the order in which they were picked. */
  done(uploads: Upload[]): void;
}

let lastBatch = 0;

/**
 * Uploads picked files. A failed file stays in `uploads` until it is retried or dropped. Outside a form, leaving
 * the page before all files have arrived needs a confirmation.
 */
export function useUploads({ store, prepare, done }: UploadOptions) {
  const uploads = ref<Upload[]>([]);
  const isSending = computed(() => uploads.value.some(({ url, failed }) => !url && !failed));

  async function add(files: Pick<PickedFile, "path">[]) {
    lastBatch += 1;
    const batch = lastBatch;
    for (const { path } of files) noteOrigin(path);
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
    await Promise.all(some.map((upload) => runLimited(() => sendOne(upload))));
  }

  async function sendOne(upload: Upload) {
    // Skip the file if it was dropped, or the page was left, while it was waiting.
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

  /** Uploads all failed files again: without a connection, that is the whole batch. */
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

  if (!persistUploads(uploads, add)) confirmLeavingWhile(() => uploads.value.length > 0);
  onScopeDispose(() => {
    for (const { path } of uploads.value) phone.files.release(path);
    uploads.value = [];
  });
  return { uploads, isSending, add, retry, drop };
}

let running = 0;
const waiting: (() => void)[] = [];

async function runLimited(task: () => Promise<void>) {
  if (running < MAX_PARALLEL) running += 1;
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

/** Asks before leaving the page while uploads are unfinished. Several grids of a page ask only once. */
function confirmLeavingWhile(isUnfinished: () => boolean) {
  const isCurrentPage = useIsCurrentPage();
  onBackPress(() => {
    if (isLeaving || !isUnfinished()) return false;
    if (!isAsking) void askToLeave(isCurrentPage);
    return true;
  });
}

async function askToLeave(isCurrentPage: () => boolean) {
  isAsking = true;
  const { confirm } = await showModal({
    title: "还没有上传完",
    content: "现在离开，未上传的照片或视频需要重新拍摄或选择。",
    cancelText: "留在此页",
    confirmText: "离开",
  });
  isAsking = false;
  // A notification may have opened another page behind the question.
  if (!confirm || !isCurrentPage()) return;
  isLeaving = true;
  goBackOrHome();
  isLeaving = false;
}

/**
 * Lets a field show the phone's own copy of a picture that it has just uploaded, instead of loading it again. Personal
 * papers of a restored form are loaded without the web view's cache, where a copy of an identity card would stay for
 * months.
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
      // The storage may not let scripts read the picture. Use its address, which an <img> can still show.
      copies.set(address, address);
    }
  }

  /** Returns the address that shows a picture; empty while a private one, such as an identity card, is loading. */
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
