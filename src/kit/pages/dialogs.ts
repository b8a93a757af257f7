import { inject, markRaw, shallowReactive, type Component } from "vue";
import { waitForCode } from "../waitForCode";
import { pageKey } from "./hooks";
import { topEntry, type PageEntry } from "./stack";

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- only the properties matter here
type PropsOf<Dialog> = Dialog extends new (...args: any) => { $props: infer Props } ? Props : object;
type Listener<Props> = Exclude<keyof Props & `on${string}`, `onVnode${string}` | `onUpdate:${string}`>;

/** The events with which a dialog answers, such as "confirm" or "cancel". */
export type AnswerOf<Dialog> =
  Listener<PropsOf<Dialog>> extends `on${infer Event}` ? Uncapitalize<Event> : never;
/** The value of a dialog's event `done`. */
export type ChoiceOf<Dialog> =
  PropsOf<Dialog> extends { onDone?: (value: infer Value) => unknown } ? Value : never;

/** A dialog's component, or `import("./X.vue")` to load its code only when the dialog opens. */
type Given<Dialog> = Dialog | Promise<{ default: Dialog }>;
type Settings<Dialog> = Partial<PropsOf<Dialog>>;

interface Outcome {
  event?: string;
  value?: unknown;
}

const FADE_MS = 300;
let lastKey = 0;

/**
 * Returns whether the page shows this dialog already: taps that follow each other while its code is loading ask for the
 * same one. Another question by the same component has other properties.
 */
function isOpen({ dialogs }: PageEntry, component: Component, props: object): boolean {
  const same = dialogs.filter((dialog) => dialog.show && dialog.component === component);
  return same.some((dialog) => JSON.stringify(dialog.props) === JSON.stringify(props));
}

async function open(page: PageEntry | undefined, given: Given<Component>, props: object): Promise<Outcome> {
  const component =
    given instanceof Promise ? (await waitForCode(given, () => !page?.closed)).default : given;
  if (!page || page.closed || isOpen(page, component, props)) return {};
  return new Promise((resolve) => {
    lastKey += 1;
    const dialog = shallowReactive({
      key: lastKey,
      component: markRaw(component),
      props,
      show: true,
      settle(event?: string, value?: unknown) {
        if (!dialog.show) return;
        dialog.show = false;
        setTimeout(() => page.dialogs.splice(page.dialogs.indexOf(dialog), 1), FADE_MS);
        resolve({ event, value });
      },
    });
    page.dialogs.push(dialog);
  });
}

/**
 * Opens a dialog on the current page, for code outside of pages. Resolves with the event that the dialog answers with,
 * or undefined if it was closed without an answer.
 */
export async function askOnTop<Dialog extends Component>(
  dialog: Given<Dialog>,
  props: Settings<Dialog> = {},
): Promise<AnswerOf<Dialog> | undefined> {
  return (await open(topEntry(), dialog, props)).event as AnswerOf<Dialog> | undefined;
}

/**
 * Opens dialogs on the calling component's page and waits for the engineer's answer. The back key, or closing the page,
 * closes them without an answer.
 */
export function useDialogs() {
  const page = inject(pageKey, undefined);
  return {
    /**
     * Resolves with the event that the dialog answers with, as in `(await ask(HConfirm, {...})) === "confirm"`.
     * Undefined if the dialog was closed without an answer.
     */
    async ask<Dialog extends Component>(
      dialog: Given<Dialog>,
      props: Settings<Dialog> = {},
    ): Promise<AnswerOf<Dialog> | undefined> {
      return (await open(page, dialog, props)).event as AnswerOf<Dialog> | undefined;
    },
    /** Resolves with the engineer's choice: the value of the dialog's event `done`. Undefined if nothing was chosen. */
    async choose<Dialog extends Component>(
      dialog: Given<Dialog>,
      props: Settings<Dialog> = {},
    ): Promise<ChoiceOf<Dialog> | undefined> {
      return (await open(page, dialog, props)).value as ChoiceOf<Dialog> | undefined;
    },
    /** Closes all dialogs without an answer, such as when the record that they are about is gone. */
    closeAll() {
      for (const dialog of page?.dialogs ?? []) dialog.settle();
    },
  };
}
