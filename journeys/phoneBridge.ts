import type { Page } from "@playwright/test";

type Options = Record<string, unknown>;
type News = (news: Options) => void;

/** The native half that a real phone has: the journeys play it. */
interface Bridge {
  /** Answers a call of a plug-in; `tell` reaches the listener that came with it. */
  answer(call: string, options: Options, tell: News): Promise<unknown> | unknown;
}

/** What the bridge announces to the app: the methods of each plug-in, those with a listener apart. */
const plugins = [
  { name: "App", calls: ["getInfo", "getLaunchUrl"], listening: ["addListener"] },
  { name: "AppLauncher", calls: ["openUrl"], listening: [] },
  { name: "Toast", calls: ["show"], listening: [] },
  { name: "WebPages", calls: ["closeAll", "place", "run", "goBack", "close", "answer"], listening: ["open"] },
];

/** Makes the browser a phone for the app: its plug-ins call the bridge, all others behave as in a browser. */
async function connect(page: Page, bridge: Bridge) {
  await page.exposeFunction("callPhone", (call: string, options: Options, listener: string) =>
    bridge.answer(call, { ...options, listener }, (news) => {
      // The app may have gone since.
      page.evaluate(([listener, news]) => hear(listener, news), [listener, news] as const).catch(() => {});
    }),
  );
  await page.addInitScript((plugins) => {
    if (window !== window.top) return;
    const listeners = new Map<string, News>();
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
        nativeCallback(plugin: string, call: string, options: Options, listener: News) {
          const id = `${plugin}${listeners.size + 1}`;
          listeners.set(id, listener);
          void callPhone(`${plugin}.${call}`, options ?? {}, id);
          return id;
        },
      },
      hear: (id: string, news: Options) => listeners.get(id)?.(news),
    });
  }, plugins);
}

declare function callPhone(call: string, options: Options, listener: string): Promise<unknown>;
declare function hear(listener: string, news: Options): void;
declare const postToApp: (text: string) => void;

/** A web page in a view of its own, played by a page of the browser that the app cannot reach. */
export interface PlayedView {
  page: Page;
  /** Where it lies above the app; without a width it is hidden. */
  place: { y?: number; width?: number };
  /** Pages that it has opened before the one it shows. */
  past: number;
  /** The page wants something of the phone; resolves with the app's word. */
  ask(right: string): Promise<boolean>;
  /** The page leads to another app. */
  followAppLink(url: string, isTapped: boolean): void;
}

export interface PlayedPhone {
  /** The open web pages, the newest last. */
  views: PlayedView[];
  /** What the phone itself showed above everything. */
  toasts: string[];
  /** Addresses that the app gave to other apps. */
  openedApps: string[];
  pressBack(): Promise<void>;
}

/** Plays the phone that the app runs on. Call it before the app opens. */
export async function playPhone(app: Page): Promise<PlayedPhone> {
  const phone: PlayedPhone = { views: [], toasts: [], openedApps: [], pressBack: async () => {} };
  const views = new Map<unknown, Promise<PlayedView>>();
  const questions: ((isAllowed: boolean) => void)[] = [];

  async function makeView(script: string, tell: News): Promise<PlayedView> {
    const page = await app.context().newPage();
    const ask = (right: string) =>
      new Promise<boolean>((resolve) => {
        const question = questions.push(resolve) - 1;
        tell({ kind: "question", question, right, origin: new URL(page.url()).origin });
      });
    const followAppLink = (url: string, isTapped: boolean) => tell({ kind: "link", url, isTapped });
    const view: PlayedView = { page, place: {}, past: -1, ask, followAppLink };
    await page.exposeBinding("postToApp", ({ frame }, text: string) => {
      if (frame === page.mainFrame()) tell({ kind: "message", origin: new URL(frame.url()).origin, text });
    });
    await page.addInitScript(() => Object.assign(window, { appHost: { postMessage: postToApp } }));
    await page.addInitScript(script);
    page.on("requestfailed", (request) => {
      if (request.isNavigationRequest() && request.frame() === page.mainFrame()) tell({ kind: "failed" });
    });
    page.on("load", () => tell({ kind: "loaded" }));
    page.on("framenavigated", (frame) => {
      if (frame === page.mainFrame()) tell({ kind: "history", canGoBack: ++view.past > 0 });
    });
    phone.views.push(view);
    return view;
  }

  /** A phone carries out the calls for a view one after the other. */
  const withView = (use: (view: PlayedView, options: Options) => unknown) => async (options: Options) => {
    const view = await views.get(options.id);
    if (view) await use(view, options);
  };

  const answers: Record<string, (options: Options, tell: News) => unknown> = {
    "App.getInfo": () => ({ id: "app", name: "App", version: "1.0.0", build: "1" }),
    "App.addListener"({ eventName }, tell) {
      if (eventName !== "backButton") return;
      phone.pressBack = async () => {
        const canGoBack = await app.evaluate(() => Number(history.state?.index) > 0);
        tell({ canGoBack });
      };
    },
    "AppLauncher.openUrl"({ url }) {
      phone.openedApps.push(String(url));
      return { completed: true };
    },
    "Toast.show": ({ text }) => void phone.toasts.push(String(text)),
    async "WebPages.open"({ listener, url, script }, tell) {
      const view = makeView(String(script), tell);
      views.set(listener, view);
      // A failure has been reported by then.
      await (await view).page.goto(String(url)).catch(() => {});
    },
    "WebPages.place": withView((view, { y, width }) => {
      view.place = { y: y as number, width: width as number };
    }),
    "WebPages.run": withView(({ page }, { script }) => page.evaluate(String(script))),
    "WebPages.goBack": withView(async (view) => {
      view.past -= 2;
      await view.page.goBack();
    }),
    "WebPages.answer": ({ question, isAllowed }) => questions[Number(question)]?.(Boolean(isAllowed)),
    "WebPages.close": withView(async (view) => {
      phone.views = phone.views.filter((other) => other !== view);
      await view.page.close();
    }),
  };

  await connect(app, { answer: (call, options, tell) => answers[call]?.(options, tell) });
  return phone;
}
