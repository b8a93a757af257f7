import type { Page } from "@playwright/test";

type Options = Record<string, unknown>;
type Listener = (event: Options) => void;

/** The native side of the app, which the journeys simulate. */
interface Bridge {
  /** Answers a call to a plug-in. `notify` sends an event to the listener that was passed with the call. */
  answer(call: string, options: Options, notify: Listener): Promise<unknown> | unknown;
}

/**
 * The plug-ins that the simulated phone offers, with their methods: `calls` answer once, `listening` send events to a
 * listener.
 */
const plugins = [
  { name: "App", calls: ["getInfo", "getLaunchUrl"], listening: ["addListener"] },
  { name: "AppLauncher", calls: ["openUrl"], listening: [] },
  { name: "Toast", calls: ["show"], listening: [] },
  { name: "WebPages", calls: ["closeAll", "place", "run", "goBack", "close", "answer"], listening: ["open"] },
];

/** Lets the app in this page call the bridge for the plug-ins above. Other plug-ins work as in a browser. */
async function connect(page: Page, bridge: Bridge) {
  await page.exposeFunction("callPhone", (call: string, options: Options, listener: string) =>
    bridge.answer(call, { ...options, listener }, (event) => {
      // Ignore the error if the app has been closed in the meantime.
      page
        .evaluate(([listener, event]) => receiveEvent(listener, event), [listener, event] as const)
        .catch(() => {});
    }),
  );
  await page.addInitScript((plugins) => {
    if (window !== window.top) return;
    const listeners = new Map<string, Listener>();
    const header = ({ name, calls, listening }: (typeof plugins)[number]) => ({
      name,
      methods: [
        ...calls.map((call) => ({ name: call, rtype: "promise" })),
        ...listening.map((call) => ({ name: call, rtype: "callback" })),
      ],
    });
    Object.assign(window, {
      CapacitorCustomPlatform: { name: "android" },
      Capacitor: {
        isNativePlatform: () => true,
        PluginHeaders: plugins.map(header),
        nativePromise: (plugin: string, call: string, options: Options) =>
          callPhone(`${plugin}.${call}`, options ?? {}, ""),
        nativeCallback(plugin: string, call: string, options: Options, listener: Listener) {
          const id = `${plugin}${listeners.size + 1}`;
          listeners.set(id, listener);
          void callPhone(`${plugin}.${call}`, options ?? {}, id);
          return id;
        },
      },
      receiveEvent: (id: string, event: Options) => listeners.get(id)?.(event),
    });
  }, plugins);
}

declare function callPhone(call: string, options: Options, listener: string): Promise<unknown>;
declare function receiveEvent(listener: string, event: Options): void;
declare const postToApp: (text: string) => void;

/**
 * A web page that the phone shows in its own view. Here it is another browser page, which the app cannot
 * access.
 */
export interface SimulatedView {
  page: Page;
  /** The position of the view above the app. Without a width the view is hidden. */
  position: { y?: number; width?: number };
  /** The number of pages in the view's history before the current one. */
  pagesBefore: number;
  /** Simulates that the web page asks for a permission of the phone. Resolves with the app's decision. */
  ask(right: string): Promise<boolean>;
  /** Simulates that the web page opens a link to another app, with or without a tap by the engineer. */
  followAppLink(url: string, isTapped: boolean): void;
}

export interface SimulatedPhone {
  /** The open web pages, the newest last. */
  views: SimulatedView[];
  /** Messages that the phone itself showed, above everything else. */
  toasts: string[];
  /** Links that the app has opened in other apps. */
  openedApps: string[];
  pressBack(): Promise<void>;
}

/** Simulates the phone on which the app runs. Call it before the app opens. */
export async function simulatePhone(app: Page): Promise<SimulatedPhone> {
  const phone: SimulatedPhone = { views: [], toasts: [], openedApps: [], pressBack: async () => {} };
  const views = new Map<unknown, Promise<SimulatedView>>();
  const questions: ((isAllowed: boolean) => void)[] = [];

  async function makeView(script: string, notify: Listener): Promise<SimulatedView> {
    const page = await app.context().newPage();
    const ask = (right: string) =>
      new Promise<boolean>((resolve) => {
        const question = questions.push(resolve) - 1;
        notify({ kind: "question", question, right, origin: new URL(page.url()).origin });
      });
    const followAppLink = (url: string, isTapped: boolean) => notify({ kind: "link", url, isTapped });
    const view: SimulatedView = { page, position: {}, pagesBefore: -1, ask, followAppLink };
    await page.exposeBinding("postToApp", ({ frame }, text: string) => {
      if (frame === page.mainFrame()) notify({ kind: "message", origin: new URL(frame.url()).origin, text });
    });
    await page.addInitScript(() => Object.assign(window, { appHost: { postMessage: postToApp } }));
    await page.addInitScript(script);
    page.on("requestfailed", (request) => {
      if (request.isNavigationRequest() && request.frame() === page.mainFrame()) notify({ kind: "failed" });
    });
    page.on("load", () => notify({ kind: "loaded" }));
    page.on("framenavigated", (frame) => {
      if (frame === page.mainFrame()) notify({ kind: "history", canGoBack: ++view.pagesBefore > 0 });
    });
    phone.views.push(view);
    return view;
  }

  /** Returns an answer that calls `use` with the view that the app names, as soon as this view exists. */
  const withView = (use: (view: SimulatedView, options: Options) => unknown) => async (options: Options) => {
    const view = await views.get(options.id);
    if (view) await use(view, options);
  };

  const answers: Record<string, (options: Options, notify: Listener) => unknown> = {
    "App.getInfo": () => ({ id: "app", name: "App", version: "1.0.0", build: "1" }),
    "App.addListener"({ eventName }, notify) {
      if (eventName !== "backButton") return;
      phone.pressBack = async () => {
        const canGoBack = await app.evaluate(() => Number(history.state?.index) > 0);
        notify({ canGoBack });
      };
    },
    "AppLauncher.openUrl"({ url }) {
      phone.openedApps.push(String(url));
      return { completed: true };
    },
    "Toast.show": ({ text }) => void phone.toasts.push(String(text)),
    async "WebPages.open"({ listener, url, script }, notify) {
      const view = makeView(String(script), notify);
      views.set(listener, view);
      // Ignore a failure: the view reports it to the app by the event `requestfailed`.
      await (await view).page.goto(String(url)).catch(() => {});
    },
    "WebPages.place": withView((view, { y, width }) => {
      view.position = { y: y as number, width: width as number };
    }),
    "WebPages.run": withView(({ page }, { script }) => page.evaluate(String(script))),
    "WebPages.goBack": withView(async (view) => {
      view.pagesBefore -= 2;
      await view.page.goBack();
    }),
    "WebPages.answer": ({ question, isAllowed }) => questions[Number(question)]?.(Boolean(isAllowed)),
    "WebPages.close": withView(async (view) => {
      phone.views = phone.views.filter((other) => other !== view);
      await view.page.close();
    }),
  };

  await connect(app, { answer: (call, options, notify) => answers[call]?.(options, notify) });
  return phone;
}
