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

let maskedPage: number | undefined;

/** One mask for the app: it takes all touches until any `hideLoading`, or until the page that asked closes. */
export function showLoading(title = "") {
  messages.loading = title;
  maskedPage = topEntry()?.key;
}
onPageClosed((key) => {
  if (key === maskedPage) hideLoading();
});

export function hideLoading() {
  messages.loading = undefined;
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
