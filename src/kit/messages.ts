import { reactive } from "vue";
import { onLayerOpened } from "./layers";
import { onPageClosed, onPageOpened, topEntry } from "./pages/stack";

const TOAST_TIME = 3000;
const marks: Record<string, string> = { success: "✓", error: "!", fail: "!" };

export interface ToastOptions {
  /** How long the toast is shown, in milliseconds. */
  duration?: number;
  icon?: string;
  /** Blocks taps while the toast is shown. */
  mask?: boolean;
}

export interface ModalOptions {
  title?: string;
  content?: string;
  showCancel?: boolean;
  cancelText?: string;
  confirmText?: string;
  cancelColor?: string;
  confirmColor?: string;
  /** Adds a text field; the answer contains its text as `content`. */
  editable?: boolean;
  placeholderText?: string;
}

export interface ModalAnswer {
  confirm: boolean;
  cancel: boolean;
  content?: string;
}

export interface OpenModal extends ModalOptions {
  id: number;
  answer(answer: ModalAnswer): void;
}

/** What `MessageLayer` shows. Toast, masks and dialogs are independent: hiding a mask keeps the toast. */
export const messages = reactive({
  toast: "",
  toastMark: "",
  toastMask: false,
  /** Title of the mask of the current request, possibly empty. Undefined if none is shown. */
  loading: undefined as string | undefined,
  loadingBlocks: false,
  /** Key of the page for which the mask is shown. */
  loadingPage: undefined as number | undefined,
  /** Masks of actions that may consist of several requests. Only the title of the newest one is shown. */
  steps: [] as { id: number; title: string; blocks: boolean; keepsTitle: boolean; page?: number }[],
  /** Open dialogs. Only the first is shown; the others wait until it is closed. */
  modals: [] as OpenModal[],
});

let toastedAt = 0;
let toastTimer: ReturnType<typeof setTimeout> | undefined;
let lastModal = 0;

/** Shows a short message in place of the last one. */
export function showToast(
  text: string,
  { duration = TOAST_TIME, icon = "none", mask = false }: ToastOptions = {},
) {
  clearTimeout(toastTimer);
  // The text comes last: a page that already shows it hides the toast at once, with its mask.
  Object.assign(messages, { toastMark: marks[icon] ?? "", toastMask: mask, toast: String(text ?? "") });
  toastedAt = Date.now();
  toastTimer = setTimeout(hideToast, duration);
}

export function hideToast() {
  clearTimeout(toastTimer);
  Object.assign(messages, { toast: "", toastMask: false });
}

/** A toast older than this is hidden when a page or dialog opens, because it concerns the page below. */
const NEW_MS = 500;
const hideOldToast = () => Date.now() - toastedAt > NEW_MS && hideToast();
onPageOpened(hideOldToast);
onLayerOpened(hideOldToast);

/** The mask of a query is only shown on the page that waits for the answer; the mask of an action locks all pages. */
const isShownNow = (blocks: boolean, page?: number) => blocks || page === topEntry()?.key;

/** Returns the title of the mask, or undefined if there is none. The current request's title usually comes first. */
export function maskTitle(): string | undefined {
  const step = messages.steps.findLast(({ blocks, page }) => isShownNow(blocks, page));
  const loading = isShownNow(messages.loadingBlocks, messages.loadingPage) ? messages.loading : undefined;
  return step?.keepsTitle ? step.title : (loading ?? step?.title);
}

/** Returns whether a mask is shown that blocks all taps. */
export const isLocked = () =>
  (messages.loading !== undefined && messages.loadingBlocks) || messages.steps.some(({ blocks }) => blocks);

/**
 * Shows the mask of requests until the next `hideLoading`, or until the calling page closes. Every failed request hides
 * it, so use `withLoadingMask` for several requests. Pass `blocks` false for queries, so that the engineer can type or
 * leave the page meanwhile.
 */
export function showLoading(title = "", blocks = true) {
  Object.assign(messages, { loading: title, loadingBlocks: blocks, loadingPage: topEntry()?.key });
}
onPageClosed((key) => {
  if (key === messages.loadingPage) hideLoading();
  messages.steps = messages.steps.filter(({ page }) => page !== key);
});

export function hideLoading() {
  messages.loading = undefined;
}

let lastStep = 0;

/** Shows a mask until `work` has ended, or until the calling page closes. */
async function showWhile<Answer>(
  title: string,
  work: () => Promise<Answer>,
  { blocks = true, keepsTitle = false },
) {
  // Hide the last message: it could be taken for the result of this attempt.
  hideToast();
  lastStep += 1;
  const id = lastStep;
  messages.steps.push({ id, title, blocks, keepsTitle, page: topEntry()?.key });
  try {
    return await work();
  } finally {
    messages.steps = messages.steps.filter((step) => step.id !== id);
  }
}

/**
 * Runs an action under a mask that blocks all taps. With `keepsTitle`, the requests of `work` don't replace the title by
 * their own.
 */
export const withLoadingMask = <Answer>(
  title: string,
  work: () => Promise<Answer>,
  options: { keepsTitle?: boolean } = {},
): Promise<Answer> => showWhile(title, work, options);

/** Runs a query and shows that something is loading, without blocking taps. */
export const withLoadingSign = <Answer>(title: string, work: () => Promise<Answer>): Promise<Answer> =>
  showWhile(title, work, { blocks: false });

/** Shows a dialog, after those that are still open, and resolves with the engineer's answer. */
export function showModal(options: ModalOptions): Promise<ModalAnswer> {
  return new Promise((resolve) => {
    lastModal += 1;
    const id = lastModal;
    const answer = (given: ModalAnswer) => {
      const index = messages.modals.findIndex((modal) => modal.id === id);
      // The dialog was already answered: ignore a second tap, which must not answer the next dialog.
      if (index < 0) return;
      messages.modals.splice(index, 1);
      resolve(given);
    };
    messages.modals.push({ ...options, id, answer });
  });
}
