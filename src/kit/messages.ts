import { reactive } from "vue";
import { onLayerOpened } from "./layers";
import { onPageClosed, onPageOpened, topEntry } from "./pages/stack";

const TOAST_TIME = 3000;
const marks: Record<string, string> = { success: "✓", error: "!", fail: "!" };

export interface ToastOptions {
  /** Milliseconds. */
  duration?: number;
  icon?: string;
  /** Takes the touches while the text stands. */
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
  /** Adds an input; its text comes back as `content`. */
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

/** The three never touch each other: hiding the mask leaves a refusal's toast standing. */
export const messages = reactive({
  toast: "",
  toastMark: "",
  toastMask: false,
  /** Undefined when no request shows its mask; its title may be empty. */
  loading: undefined as string | undefined,
  loadingBlocks: false,
  /** Masks of whole steps; the title of the newest one is shown. */
  steps: [] as { id: number; title: string; blocks: boolean; page?: number }[],
  /** The first one shows, the rest wait. */
  modals: [] as OpenModal[],
});

let toastedAt = 0;
let toastTimer: ReturnType<typeof setTimeout> | undefined;
let lastModal = 0;

/** The newest one takes the place of the one before. */
export function showToast(
  text: string,
  { duration = TOAST_TIME, icon = "none", mask = false }: ToastOptions = {},
) {
  clearTimeout(toastTimer);
  Object.assign(messages, { toast: String(text ?? ""), toastMark: marks[icon] ?? "", toastMask: mask });
  toastedAt = Date.now();
  toastTimer = setTimeout(hideToast, duration);
}

export function hideToast() {
  clearTimeout(toastTimer);
  Object.assign(messages, { toast: "", toastMask: false });
}

/** A message that is shown when a page or dialog opens belongs to what is below, unless it is this new. */
const NEW_MS = 500;
const hideOldToast = () => Date.now() - toastedAt > NEW_MS && hideToast();
onPageOpened(hideOldToast);
onLayerOpened(hideOldToast);

/** The title of the mask, if there is one: that of the current request comes first. */
export const maskTitle = () => messages.loading ?? messages.steps.at(-1)?.title;

/** Whether the mask takes all taps. */
export const isLocked = () =>
  (messages.loading !== undefined && messages.loadingBlocks) || messages.steps.some(({ blocks }) => blocks);

let maskedPage: number | undefined;

/**
 * Shows the mask of requests until any `hideLoading`, or until the page that asked closes. As each failed request hides
 * it, a step of several requests needs `withLoadingMask`. Without `blocks` the engineer can go on: a slow query must not keep
 * anybody from leaving the page or typing.
 */
export function showLoading(title = "", blocks = true) {
  Object.assign(messages, { loading: title, loadingBlocks: blocks });
  maskedPage = topEntry()?.key;
}
onPageClosed((key) => {
  if (key === maskedPage) hideLoading();
  messages.steps = messages.steps.filter(({ page }) => page !== key);
});

export function hideLoading() {
  messages.loading = undefined;
}

let lastStep = 0;

/** Shows a mask until the work has ended, or until the page that asked closes. */
async function showWhile<Answer>(title: string, blocks: boolean, work: () => Promise<Answer>) {
  // The message of an earlier attempt would cover the result of this one.
  hideToast();
  lastStep += 1;
  const id = lastStep;
  messages.steps.push({ id, title, blocks, page: topEntry()?.key });
  try {
    return await work();
  } finally {
    messages.steps = messages.steps.filter((step) => step.id !== id);
  }
}

/** For actions: the mask takes all taps. */
export const withLoadingMask = <Answer>(title: string, work: () => Promise<Answer>): Promise<Answer> =>
  showWhile(title, true, work);

/** For queries: the engineer sees that something is loading, and can go on meanwhile. */
export const withLoadingSign = <Answer>(title: string, work: () => Promise<Answer>): Promise<Answer> =>
  showWhile(title, false, work);

/** Calls queue up; each resolves with the user's own answer. */
export function showModal(options: ModalOptions): Promise<ModalAnswer> {
  return new Promise((resolve) => {
    lastModal += 1;
    const id = lastModal;
    const answer = (given: ModalAnswer) => {
      const index = messages.modals.findIndex((modal) => modal.id === id);
      // A second tap on a closing dialog must not answer the next one.
      if (index < 0) return;
      messages.modals.splice(index, 1);
      resolve(given);
    };
    messages.modals.push({ ...options, id, answer });
  });
}
