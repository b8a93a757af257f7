/**
 * Everything the app asks of the phone. There are two versions: the browser's and Capacitor's.
 *
 * Failures read "chooseImage:fail cancel" when the user gave up, "...:fail Permission denied" when he
 * refused a right, and "...:fail not available" when this phone, or this build, has nobody who could do it.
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
  /** The payment vendor's own scanner, its answer unchanged: 1000 read, 10 given up, 11 failed. */
  vendorScan(options: { hideAlbum: boolean; screenType: "full" | "dialog" }): Promise<VendorScanAnswer>;
  /** Opens the dialler; it resolves when the call was handed over, nobody tells how it went. */
  call(number: string): Promise<void>;
  /** Opens the SMS editor filled in; the user sends it himself. */
  sms(number: string, text?: string): Promise<void>;
  /** Offers the phone's ways to share; resolves once something was shared. */
  share(record: ShareRecord): Promise<void>;
  /** Hands a card to WeChat, for a chat or for the Moments. */
  shareInWeChat(place: WeChatPlace, card: WeChatCard): Promise<void>;
  /** Opens a web page that fills the element, without a way to the app's own page, storage and plug-ins. */
  showWebPage(element: HTMLElement, page: WebPage): ShownWebPage;
  /** Starts a WeChat mini program; the app learns nothing but that WeChat took it. */
  launchMiniProgram(target: MiniProgramTarget): Promise<void>;
  /** Resolves once paid; giving up reads "requestPayment:fail cancel". */
  pay(order: PaymentOrder): Promise<void>;
  /** A one-time code that the server exchanges for the WeChat account. */
  wechatSignIn(): Promise<{ code: string }>;
  /** The installer platform's own check at the customer's door, its answer unchanged. */
  doorSignIn(prepared: string): Promise<DoorSignInAnswer>;
}

export interface WebPage {
  url: string;
  /** What the page posts to its parent, with the origin that it really has at that moment. */
  onMessage(data: unknown, origin: string): void;
  onLoaded(): void;
  /** The page could not be loaded, mostly for want of a connection. `onLoaded` may follow, for the error's own page. */
  onFailed(): void;
  /** The page leads to another app; `isTapped` when the engineer has just tapped in the page. */
  onAppLink(url: string, isTapped: boolean): void;
  /** Asked before a page gets what it wants of the phone. */
  mayUse(right: WebPageRight, origin: string): Promise<boolean>;
}

export type WebPageRight = "camera" | "microphone" | "cameraAndMicrophone" | "position";

export interface ShownWebPage {
  /** The page may refuse to show here, and nobody tells whether it does. */
  readonly mayStayBlank: boolean;
  /** Calls a global function of the page, if it has it; with an origin, only a page of that origin hears the text. */
  call(name: string, text?: string, origin?: string): void;
  close(): void;
}

export interface VendorScanAnswer {
  resp_code: number | string;
  resp_message?: string;
  /** Only when something was read. */
  resp_result?: string;
}

export interface SystemGroup {
  /** Read at once, from what is known now. */
  info(): SystemInfo;
  /** Colour of the clock and the signs in the status bar: "light" on dark pages. */
  setStatusBarText(colour: "dark" | "light"): Promise<void>;
}

export interface SystemInfo {
  platform: "android" | "ios" | "web";
  /** Maker in lower case: "huawei", "xiaomi", "apple"; empty when the phone does not tell. */
  brand: string;
  model: string;
  /** "Android 14" */
  system: string;
  osName: string;
  osVersion: string;
  deviceType: "phone" | "pad" | "pc";
  deviceId: string;
  appVersion: string;
  /** Version of the web view, major number first. */
  browserVersion: string;
  pixelRatio: number;
  /** All lengths in px. */
  screenWidth: number;
  screenHeight: number;
  windowWidth: number;
  windowHeight: number;
  statusBarHeight: number;
  /** Room that the gesture bar takes at the lower edge. */
  safeBottom: number;
}

export type NetworkType = "wifi" | "2g" | "3g" | "4g" | "5g" | "ethernet" | "none" | "unknown";

export interface NetworkState {
  networkType: NetworkType;
  isConnected: boolean;
}

export interface NetworkGroup {
  type(): Promise<NetworkState>;
  /** Returns the function that stops listening. */
  onChange(listener: (state: NetworkState) => void): () => void;
}

export type MediaSource = "camera" | "album";

export interface PickedFile {
  /** Loads like any address and ends in the file's own, unique name. */
  path: string;
  name: string;
  /** Bytes. */
  size: number;
  type: string;
}

export interface PickedVideo extends PickedFile {
  /** Seconds; NaN for a video that the web view cannot play. Its width and height are 0 then. */
  duration: number;
  width: number;
  height: number;
}

export interface MediaGroup {
  /** Without one `source` the phone lets the user choose. Pictures come compressed unless told otherwise. */
  chooseImage(options?: {
    count?: number;
    source?: MediaSource[];
    compressed?: boolean;
    /** Where `fileStore` finds the picture, if the phone ends the app while its camera is open: the key's beginning. */
    keepAt?: string;
  }): Promise<PickedFile[]>;
  /** `maxDuration` in seconds limits a recording; a video from the album may be longer, so check it. */
  chooseVideo(options?: {
    source?: MediaSource[];
    maxDuration?: number;
    compressed?: boolean;
  }): Promise<PickedVideo>;
  /** Full-screen pictures; resolves when they stand. Closing them counts as a return to the page. */
  previewImage(options: { urls: string[]; current?: number | string }): Promise<void>;
  /** Takes a path or a web address. */
  saveToAlbum(path: string): Promise<void>;
}

export interface FilesGroup {
  /** Makes a path of something drawn or read: an upload takes it like a picked picture. */
  keep(content: Blob, extension?: string): PickedFile;
  /** Moves a temporary file to where it survives a restart; answers its new path. */
  save(tempPath: string): Promise<string>;
  /** Bytes; rejects when the file is gone. */
  size(path: string): Promise<number>;
  /** Takes a path or a web address; without `isCached` the web view keeps no copy of what it loads. */
  open(path: string, options?: { isCached?: boolean }): Promise<File>;
  /** Gives the memory of a picked or kept file back. */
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
  /** GCJ-02, as the servers and the map apps expect it. */
  longitude: number;
  latitude: number;
  /** Metres. */
  accuracy?: number;
  /** Where the phone can tell it. */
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
  /** Lets the user pick a place on a map. */
  choose(options?: { longitude?: number; latitude?: number }): Promise<Place>;
}

export interface ClipboardGroup {
  write(text: string): Promise<void>;
  read(): Promise<string>;
}

export interface ShareRecord {
  title?: string;
  text?: string;
  /** Full address of the shared page. */
  url?: string;
  /** Path or address of a picture to share as a picture. */
  imageUrl?: string;
}

export type WeChatPlace = "friend" | "moments";

/** What WeChat shows of something shared; pictures are full addresses. */
export type WeChatCard = { title?: string; text?: string } & (
  | { kind: "page"; url: string; picture?: string }
  /** `url` serves friends whose WeChat is too old for mini programs. */
  | { kind: "miniProgram"; target: MiniProgramTarget; url?: string; picture?: string }
  | { kind: "picture"; picture: string }
);

export interface MiniProgramTarget {
  /** WeChat account id of the mini program. */
  id: string;
  /** 0 release, 1 test, 2 trial version. */
  type: 0 | 1 | 2;
  path: string;
}

export interface PaymentOrder {
  provider: "alipay" | "wxpay";
  /** The server's order text, or WeChat's five payment fields. */
  orderInfo: string | Record<string, string>;
}

export interface DoorSignInAnswer {
  success: boolean;
  result?: unknown;
  errorCode?: string | number;
  errorMsg?: string;
}

/** How the two systems know an app: Android by its package, iOS by an address it answers to. */
export interface OutsideApp {
  android?: string;
  ios?: string;
}

export interface AppsGroup {
  installed(app: OutsideApp): Promise<boolean>;
  /** With `url` the app gets that link, without it the app just starts. */
  open(app: OutsideApp & { url?: string }): Promise<void>;
  /** The phone's browser, or the app that owns the address's scheme. Unknown schemes are refused. */
  openUrl(url: string): Promise<void>;
  /** The page of an app in the phone's app market; this app's own without a package. */
  market(androidPackage?: string): Promise<void>;
}

export interface RuntimeGroup {
  /** The link that opened or woke the app; empty when there is none. */
  launchLink(): string;
  clearLaunchLink(): void;
  /** Tells when a link has arrived; `launchLink` has it. */
  onLaunchLink(listener: () => void): () => void;
  version(): Promise<{ version: string; name: string }>;
  /** "apk" goes to the phone's installer, "wgt" only to an installer that checks its signature. */
  install(path: string, type: string): Promise<void>;
  restart(): Promise<void>;
  quit(): Promise<void>;
  /** Bytes. */
  cacheSize(): Promise<number>;
  clearCache(): Promise<void>;
  /** Back to a freshly installed app. */
  clearData(): Promise<void>;
}

/** The push service's own form of answer. */
export interface PushAnswer {
  /** "registerPush", "onNotificationOpened", ... */
  event?: string;
  /** "success" or a failure code. */
  code?: string;
  msg?: string;
  data?: Record<string, unknown>;
}

export interface NotificationChannel {
  id: string;
  name: string;
  /** 3 default, 4 high. */
  importance: 3 | 4;
  vibration?: boolean;
  allowBubbles?: boolean;
  /** File name in the sound folder; the system's sound without it. */
  sound?: string;
}

export interface PushGroup {
  /** The listener hears the outcome and every later message, tapped ones as "onNotificationOpened". */
  register(listener: (answer: PushAnswer) => void): Promise<void>;
  /** The phone maker's channel; the listener gets the payload of a tapped notice. */
  registerVendor(listener: (payload: Record<string, unknown>) => void): Promise<void>;
  deviceId(): Promise<string>;
  addAlias(alias: string): Promise<PushAnswer>;
  removeAlias(alias: string): Promise<PushAnswer>;
  onLog(listener: (line: string) => void, channel?: "own" | "vendor"): () => void;
  setLogLevel(level: "debug" | "info" | "error" | "off"): Promise<void>;
  /** A sound stays with its channel for good: a new sound needs a new id. */
  createChannel(channel: NotificationChannel): Promise<void>;
  notificationsAllowed(): Promise<boolean>;
  openNotificationSettings(): Promise<void>;
}

export interface CalendarGroup {
  /** Times in milliseconds since the epoch. */
  addEvent(event: {
    title: string;
    description: string;
    location: string;
    start: number;
    end: number;
    remindMinutes: number;
  }): Promise<void>;
}

/** Android's names; pages in the web container may ask for others. */
export type PermissionId =
  | "CAMERA"
  | "WRITE_EXTERNAL_STORAGE"
  | "WRITE_CALENDAR"
  | "ACCESS_FINE_LOCATION"
  | "CALL_PHONE"
  | "POST_NOTIFICATIONS"
  | (string & {});

export interface PermissionsGroup {
  /** "prompt": the system will ask. */
  state(id: PermissionId): Promise<"granted" | "denied" | "prompt">;
  /** Asks when needed; true once the right is held. */
  request(id: PermissionId): Promise<boolean>;
}

/** A newer browser engine for the web pages of old phones. */
export interface WebKernelGroup {
  /** False when the engine is missing; rejects where nobody could load it. */
  usable(): Promise<boolean>;
  load(version: number, url: string, onProgress?: (percent: number) => void): Promise<void>;
}

export interface DeviceGroup {
  /** A system text such as "/proc/meminfo". */
  readSystemText(path: string): Promise<string>;
  macAddress(): Promise<string>;
  /** The makers' anonymous device id. */
  oaid(): Promise<string>;
}
