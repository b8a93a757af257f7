import type { Page } from "@playwright/test";

type Options = Record<string, unknown>;
type Listener = (event: unknown) => void;

/** Answers a call to a plug-in. `notify` sends an event to the listener that was passed with the call. */
type Answer = (options: Options, notify: Listener) => unknown;

/** Plug-in methods that send events to a listener. The others answer once. */
const LISTENING = ["addListener", "open", "watchPosition"];

/** Lists the plug-ins and their methods as Capacitor's native side does. */
function pluginHeaders(calls: string[]) {
  const names = [...new Set(calls.map((call) => call.split(".")[0]))];
  const methodsOf = (plugin: string) =>
    calls.filter((call) => call.startsWith(`${plugin}.`)).map((call) => call.split(".")[1]);
  return names.map((name) => ({
    name,
    methods: methodsOf(name).map((method) => ({
      name: method,
      rtype: LISTENING.includes(method) ? "callback" : "promise",
    })),
  }));
}

/**
 * Lets the app in this page call these plug-ins, by the names of their methods. All others are missing, as in a build
 * without them.
 */
async function connect(page: Page, platform: string, answers: Record<string, Answer>) {
  await page.exposeFunction("callPhone", async (call: string, options: Options, listener: string) => {
    const notify = (event: unknown) => {
      // Ignore the error if the app has been closed in the meantime.
      page
        .evaluate(([listener, event]) => receiveEvent(listener, event), [listener, event] as const)
        .catch(() => {});
    };
    try {
      return { data: await answers[call]({ ...options, listener }, notify) };
    } catch (error) {
      return { error };
    }
  });
  await page.addInitScript(
    ({ platform, headers }) => {
      if (window !== window.top) return;
      const listeners = new Map<string, Listener>();
      Object.assign(window, {
        CapacitorCustomPlatform: { name: platform },
        Capacitor: {
          isNativePlatform: () => true,
          PluginHeaders: headers,
          async nativePromise(plugin: string, call: string, options: Options) {
            const { data, error } = await callPhone(`${plugin}.${call}`, options ?? {}, "");
            if (error) throw Object.assign(new Error(), error);
            return data;
          },
          nativeCallback(plugin: string, call: string, options: Options, listener: Listener) {
            const id = `${plugin}${listeners.size + 1}`;
            listeners.set(id, listener);
            void callPhone(`${plugin}.${call}`, options ?? {}, id);
            return id;
          },
        },
        receiveEvent: (id: string, event: unknown) => listeners.get(id)?.(event),
      });
    },
    { platform, headers: pluginHeaders(Object.keys(answers)) },
  );
}

declare function callPhone(
  call: string,
  options: Options,
  listener: string,
): Promise<{ data?: unknown; error?: object }>;
declare function receiveEvent(listener: string, event: unknown): void;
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
  /** Websites in whose pages the app has ended the engineer's session. */
  signedOutOf: string[];
  pressBack(): Promise<void>;
}

interface Settings {
  platform?: "android" | "ios";
  /** The link by which another app starts this one. */
  launchLink?: string;
  /** Answers of more plug-ins by call, such as "Geolocation.checkPermissions". They fail with what they throw. */
  answers?: Record<string, Answer>;
}

/** Simulates the phone on which the app runs. Call it before the app opens. */
export async function simulatePhone(
  app: Page,
  { platform = "android", launchLink, answers: more = {} }: Settings = {},
): Promise<SimulatedPhone> {
  const phone: SimulatedPhone = {
    views: [],
    toasts: [],
    openedApps: [],
    signedOutOf: [],
    pressBack: async () => {},
  };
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

  /** The links that the app has not received yet. */
  const newLinks = launchLink ? [launchLink] : [];

  const answers: Record<string, Answer> = {
    "App.getInfo": () => ({ id: "app", name: "App", version: "1.0.0", build: "1" }),
    // Returns the link for as long as the app runs, also after a reload.
    "App.getLaunchUrl": () => ({ url: launchLink }),
    "App.addListener"({ eventName }, notify) {
      if (eventName === "appUrlOpen") for (const url of newLinks.splice(0)) notify({ url });
      if (eventName !== "backButton") return;
      phone.pressBack = async () => {
        const canGoBack = await app.evaluate(() => Number(history.state?.index) > 0);
        notify({ canGoBack });
      };
    },
    "Device.getInfo": () => ({
      manufacturer: "Maker",
      model: "Phone 1",
      osVersion: "14",
      webViewVersion: "116.0",
    }),
    "Device.getId": () => ({ identifier: "phone1" }),
    "Filesystem.mkdir": () => {},
    "Filesystem.readdir": () => ({ files: [] }),
    "AppLauncher.openUrl"({ url }) {
      phone.openedApps.push(String(url));
      return { completed: true };
    },
    "Toast.show": ({ text }) => void phone.toasts.push(String(text)),
    "WebPages.closeAll": () => {},
    "WebPages.signOut": ({ url }) => void phone.signedOutOf.push(String(url)),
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

  await connect(app, platform, { ...answers, ...more });
  return phone;
}
