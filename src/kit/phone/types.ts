/**
 * All functions of the phone that the app uses. `browser.ts` and `capacitor.ts` implement them.
 *
 * They reject with a `Failure`, whose text is "chooseImage:fail cancel" if the engineer cancelled, "...:fail Permission
 * denied" if a permission is missing, and "...:fail not available" if this phone or build lacks the function.
 */
export interface Phone {
  readonly system: SystemGroup;
  readonly network: NetworkGroup;
  readonly media: MediaGroup;
  readonly files: FilesGroup;
  readonly location: LocationGroup;
  readonly clipboard: ClipboardGroup;
  readonly apps: AppsGroup;
  readonly runtime: RuntimeGroup;
  readonly push: PushGroup;
  readonly calendar: CalendarGroup;
  readonly permissions: PermissionsGroup;
  readonly webKernel: WebKernelGroup;
  readonly device: DeviceGroup;

  /** Reads a bar code or QR code with the camera, or from a picture. */
  scan(options?: { onlyFromCamera?: boolean }): Promise<{ result: string; type?: string }>;
  /** Opens the payment vendor's scanner and returns its answer: code 1000 scanned, 10 cancelled, 11 failed. */
  vendorScan(options: { hideAlbum: boolean; screenType: "full" | "dialog" }): Promise<VendorScanAnswer>;
  /** Opens the dialler with a number. The app does not learn whether the call was made. */
  call(number: string): Promise<void>;
  /** Opens the SMS editor with number and text. The engineer sends the message there. */
  sms(number: string, text?: string): Promise<void>;
  /**
   * Opens the phone's share sheet, and resolves once something was shared. Browsers without one copy the `url` instead.
   */
  share(record: ShareRecord): Promise<void>;
  /** Shares a card in WeChat, with a friend or in Moments. */
  shareInWeChat(place: WeChatPlace, card: WeChatCard): Promise<void>;
  /** Shows a web page in the area of `element`. It has no access to the app's page, storage and plug-ins. */
  showWebPage(element: HTMLElement, page: WebPage): ShownWebPage;
  /** Ends the engineer's session in the pages of a website that `showWebPage` has shown. */
  signOutOfWebsite(url: string): Promise<void>;
  /** Opens a WeChat mini program. The app does not learn what happens there. */
  launchMiniProgram(target: MiniProgramTarget): Promise<void>;
  /** Opens the payment app, and resolves once the order was paid. */
  pay(order: PaymentOrder): Promise<void>;
  /** Signs in with WeChat. Returns a one-time code by which the server finds the account. */
  wechatSignIn(): Promise<{ code: string }>;
  /** Opens the installer platform's sign-in for a visit at the customer's door, and returns its answer. */
  doorSignIn(prepared: string): Promise<DoorSignInAnswer>;
}

export interface WebPage {
  url: string;
  /** Receives what the web page posts to its parent, and the origin of the page that posted it. */
  onMessage(data: unknown, origin: string): void;
  onLoaded(): void;
  /** Called if the page could not be loaded. `onLoaded` may follow for the browser's error page. */
  onFailed(): void;
  /**
   * Called when the page opens a link to another app. `isTapped` is true if the engineer has just tapped in the page.
   */
  onAppLink(url: string, isTapped: boolean): void;
  /** Decides whether the page may use the camera, microphone or position. */
  mayUse(right: WebPageRight, origin: string): Promise<boolean>;
}

export type WebPageRight = "camera" | "microphone" | "cameraAndMicrophone" | "position";

export interface ShownWebPage {
  /** True if the page may be blank because its website forbids iframes, which the app cannot find out. */
  readonly mayStayBlank: boolean;
  /**
   * Calls a global function of the web page, if it exists. With an origin, only a page of that origin receives the
   * text.
   */
  call(name: string, text?: string, origin?: string): void;
  close(): void;
}

export interface VendorScanAnswer {
  resp_code: number | string;
  resp_message?: string;
  /** The scanned text. Undefined if nothing was scanned. */
  resp_result?: string;
}

export interface SystemGroup {
  /** Returns what is known about the phone now, synchronously. */
  info(): SystemInfo;
  /** Sets the colour of text and icons in the status bar: "light" for dark pages. */
  setStatusBarText(colour: "dark" | "light"): Promise<void>;
}

export interface SystemInfo {
  platform: "android" | "ios" | "web";
  /** Maker in lower case, such as "huawei" or "apple"; empty if unknown. */
  brand: string;
  model: string;
  /** Name and version of the system, such as "Android 14". */
  system: string;
  osName: string;
  osVersion: string;
  deviceType: "phone" | "pad" | "pc";
  deviceId: string;
  appVersion: string;
  /** Version of the web view or browser, such as "116.0.5845.92". */
  browserVersion: string;
  pixelRatio: number;
  /** This and all lengths below are in px. */
  screenWidth: number;
  screenHeight: number;
  windowWidth: number;
  windowHeight: number;
  statusBarHeight: number;
  /** Height of the phone's gesture bar at the lower edge. */
  safeBottom: number;
}

export type NetworkType = "wifi" | "2g" | "3g" | "4g" | "5g" | "ethernet" | "none" | "unknown";

export interface NetworkState {
  networkType: NetworkType;
  isConnected: boolean;
}

export interface NetworkGroup {
  type(): Promise<NetworkState>;
  /** Calls `listener` when the network changes. Returns a function that ends this. */
  onChange(listener: (state: NetworkState) => void): () => void;
}

export type MediaSource = "camera" | "album";

export interface PickedFile {
  /** An address that can be loaded, and that ends in the file's unique name. */
  path: string;
  name: string;
  /** Size in bytes. */
  size: number;
  type: string;
}

export interface PickedVideo extends PickedFile {
  /** Length in seconds. For a video that the web view cannot play it is NaN, and width and height are 0. */
  duration: number;
  width: number;
  height: number;
}

export interface MediaGroup {
  /**
   * Takes or chooses pictures. Without exactly one `source` the phone asks for it. Pictures are compressed by default.
   */
  chooseImage(options?: {
    count?: number;
    source?: MediaSource[];
    compressed?: boolean;
    /**
     * If the phone closes the app while its camera is open, `fileStore` keeps the picture under a key with this prefix.
     */
    keepAt?: string;
  }): Promise<PickedFile[]>;
  /** Records or chooses a video. `maxDuration` is in seconds. Check the result: videos can be longer. */
  chooseVideo(options?: {
    source?: MediaSource[];
    maxDuration?: number;
    compressed?: boolean;
  }): Promise<PickedVideo>;
  /**
   * Enlarges pictures to the whole screen, and resolves once the first is shown. Closing them runs the page's `onShow`.
   */
  previewImage(options: { urls: string[]; current?: number | string }): Promise<void>;
  /**
   * Saves a picture to the phone's album: iPhones offer this in their share sheet, browsers download the picture.
   * `path` can be a web address.
   */
  saveToAlbum(path: string): Promise<void>;
}

export interface FilesGroup {
  /**
   * Keeps generated content, such as a signature, in memory as a file. Its path can be uploaded like a chosen picture.
   */
  keep(content: Blob, extension?: string): PickedFile;
  /** Stores a temporary file permanently and returns its new path. Always rejects in a browser. */
  save(tempPath: string): Promise<string>;
  /** Deletes a file that `save` has stored. */
  deleteSaved(path: string): Promise<void>;
  /** Returns a file's size in bytes, and rejects if it no longer exists. */
  size(path: string): Promise<number>;
  /** Reads a file. `path` can be a web address; with `isCached` false the web view keeps no copy of it. */
  open(path: string, options?: { isCached?: boolean }): Promise<File>;
  /** Removes a chosen or kept file from memory. */
  release(path: string): void;
}

export interface GeoAddress {
  province?: string;
  city?: string;
  district?: string;
  street?: string;
  streetNum?: string;
  poiName?: string;
}

export interface Position {
  /** Longitude and latitude are in GCJ-02, which the servers and map apps use. */
  longitude: number;
  latitude: number;
  /** Accuracy in metres. */
  accuracy?: number;
  /** Undefined if the phone cannot find the address. */
  address?: GeoAddress;
}

export interface Place {
  longitude: number;
  latitude: number;
  name: string;
  address: string;
}

export interface LocationGroup {
  current(options?: { highAccuracy?: boolean; timeout?: number }): Promise<Position>;
  /** Lets the engineer choose a place on a map, which starts at the given position. */
  choose(options?: { longitude?: number; latitude?: number }): Promise<Place>;
}

export interface ClipboardGroup {
  write(text: string): Promise<void>;
  read(): Promise<string>;
}

export interface ShareRecord {
  title?: string;
  text?: string;
  /** Full address of the page to share. */
  url?: string;
  /** Path or address of a picture to share. Ignored if there is a `url`. */
  imageUrl?: string;
}

export type WeChatPlace = "friend" | "moments";

/** What is shared in WeChat. Pictures are full addresses. */
export type WeChatCard = { title?: string; text?: string } & (
  | { kind: "page"; url: string; picture?: string }
  /** `url` is opened by friends whose WeChat is too old for mini programs. */
  | { kind: "miniProgram"; target: MiniProgramTarget; url?: string; picture?: string }
  | { kind: "picture"; picture: string }
);

export interface MiniProgramTarget {
  /** WeChat account id of the mini program. */
  id: string;
  /** Version of the mini program: 0 release, 1 test, 2 trial. */
  type: 0 | 1 | 2;
  path: string;
}

export interface PaymentOrder {
  provider: "alipay" | "wxpay";
  /** Payment data from the server: a text for Alipay, five fields for WeChat. */
  orderInfo: string | Record<string, string>;
}

export interface DoorSignInAnswer {
  success: boolean;
  result?: unknown;
  errorCode?: string | number;
  errorMsg?: string;
}

/** Another app on the phone: its package name on Android, an address that it opens on iOS. */
export interface OutsideApp {
  android?: string;
  ios?: string;
}

export interface AppsGroup {
  installed(app: OutsideApp): Promise<boolean>;
  /** Starts another app, or opens `url` in it. */
  open(app: OutsideApp & { url?: string }): Promise<void>;
  /** Opens an address in the browser or in the app for its scheme. Rejects for schemes not in `openAddress.ts`. */
  openUrl(url: string): Promise<void>;
  /** Opens an app's page in the phone's app market; without a package that of this app. */
  market(androidPackage?: string): Promise<void>;
}

export interface RuntimeGroup {
  /** Returns the link by which another app opened this one; empty if there is none. */
  launchLink(): string;
  clearLaunchLink(): void;
  /** Calls `listener` when another app has opened a link, which `launchLink` then returns. */
  onLaunchLink(listener: () => void): () => void;
  version(): Promise<{ version: string; name: string }>;
  /**
   * Installs an update. `type` "apk" opens the phone's installer; other types are refused, as nothing checks their
   * signature.
   */
  install(path: string, type: string): Promise<void>;
  restart(): Promise<void>;
  quit(): Promise<void>;
  /** Returns the size of the cache in bytes. */
  cacheSize(): Promise<number>;
  clearCache(): Promise<void>;
  /** Deletes all data, so that the app is as after its installation. */
  clearData(): Promise<void>;
}

/** An answer or message in the format of the push service. */
export interface PushAnswer {
  /** What the answer or message is about, such as "registerPush" or "onNotificationOpened". */
  event?: string;
  /** "success" or an error code. */
  code?: string;
  msg?: string;
  data?: Record<string, unknown>;
}

export interface NotificationChannel {
  id: string;
  name: string;
  /** 3: default, 4: high. */
  importance: 3 | 4;
  vibration?: boolean;
  /** File name in the sound folder. Without it the system's sound is played. */
  sound?: string;
}

export interface PushGroup {
  /**
   * Registers for push messages. The listener gets the result and all messages; "onNotificationOpened" is a tap on one.
   */
  register(listener: (answer: PushAnswer) => void): Promise<void>;
  /** Registers for the phone maker's push service. The listener gets the payload of notifications that are tapped. */
  registerVendor(listener: (payload: Record<string, unknown>) => void): Promise<void>;
  deviceId(): Promise<string>;
  addAlias(alias: string): Promise<PushAnswer>;
  removeAlias(alias: string): Promise<PushAnswer>;
  onLog(listener: (line: string) => void, channel?: "own" | "vendor"): () => void;
  setLogLevel(level: "debug" | "info" | "error" | "off"): Promise<void>;
  /** Creates a channel. Its sound cannot be changed later: a new sound needs a channel with a new id. */
  createChannel(channel: NotificationChannel): Promise<void>;
  notificationsAllowed(): Promise<boolean>;
  openNotificationSettings(): Promise<void>;
}

export interface CalendarGroup {
  /** Adds an event to the phone's calendar. Times are in milliseconds since 1970. */
  addEvent(event: {
    title: string;
    description: string;
    location: string;
    start: number;
    end: number;
    remindMinutes: number;
  }): Promise<void>;
}

/** Android's names of permissions. Pages in the web container may request others. */
export type PermissionId =
  | "CAMERA"
  | "WRITE_EXTERNAL_STORAGE"
  | "WRITE_CALENDAR"
  | "ACCESS_FINE_LOCATION"
  | "CALL_PHONE"
  | "POST_NOTIFICATIONS"
  | (string & {});

export interface PermissionsGroup {
  /**
   * Returns whether a permission is granted. "prompt": the system will ask for it. "off": location is switched off in
   * the phone's settings, for all apps.
   */
  state(id: PermissionId): Promise<"granted" | "denied" | "prompt" | "off">;
  /** Requests a permission, if it is missing, and returns whether it is granted. */
  request(id: PermissionId): Promise<boolean>;
}

/** A newer browser engine, which shows web pages on old phones. */
export interface WebKernelGroup {
  /** Returns whether the engine is installed. Rejects if this build cannot load one. */
  usable(): Promise<boolean>;
  load(version: number, url: string, onProgress?: (percent: number) => void): Promise<void>;
}

export interface DeviceGroup {
  /** Reads a text file of the system, such as "/proc/meminfo". */
  readSystemText(path: string): Promise<string>;
  macAddress(): Promise<string>;
  /** Returns the phone's anonymous device id (OAID). */
  oaid(): Promise<string>;
}
