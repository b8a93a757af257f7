import { reactive } from "vue";
import { onPageClosed, topEntry } from "./pages/stack";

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
  /** Nothing when no mask stands; its title may be empty. */
  loading: undefined as string | undefined,
  /** Masks of whole steps; the newest one speaks. */
  steps: [] as { id: number; title: string; page?: number }[],
  /** The first one shows, the rest wait. */
  modals: [] as OpenModal[],
});

let toastTimer: ReturnType<typeof setTimeout> | undefined;
let lastModal = 0;

/** The newest one takes the place of the one before. */
export function showToast(
  text: string,
  { duration = TOAST_TIME, icon = "none", mask = false }: ToastOptions = {},
) {
  clearTimeout(toastTimer);
  Object.assign(messages, { toast: String(text ?? ""), toastMark: marks[icon] ?? "", toastMask: mask });
  toastTimer = setTimeout(hideToast, duration);
}

export function hideToast() {
  clearTimeout(toastTimer);
  Object.assign(messages, { toast: "", toastMask: false });
}

/** What the mask says now, if one stands: the request under way knows best. */
export const maskTitle = () => messages.loading ?? messages.steps.at(-1)?.title;

let maskedPage: number | undefined;

/**
 * The mask of requests takes all touches until any `hideLoading`, or until the page that asked closes. As each failed
 * request takes it away, a step of several parts stands under `maskWhile`.
 */
export function showLoading(title = "") {
  messages.loading = title;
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

/** Takes all touches until the work has ended, or until the page that asked closes. */
export async function maskWhile<Answer>(title: string, work: () => Promise<Answer>): Promise<Answer> {
  // What was said of an earlier try would stand over the end of this one.
  hideToast();
  lastStep += 1;
  const id = lastStep;
  messages.steps.push({ id, title, page: topEntry()?.key });
  try {
    return await work();
  } finally {
    messages.steps = messages.steps.filter((step) => step.id !== id);
  }
}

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
