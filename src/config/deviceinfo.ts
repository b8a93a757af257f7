import { phone } from "@/kit";

/** Resolves with undefined if a phone does not provide the value. */
const orUndefined = <Value>(reading: Promise<Value>): Promise<Value | undefined> =>
  reading.catch((failure) => void console.warn("Reading device information failed:", failure));

/** Returns the last line of `text` that contains `label`. */
const lineOf = (text: string | undefined, label: string) =>
  text
    ?.split("\n")
    .filter((line) => line.includes(label))
    .pop();

/** Reads an amount of memory in kB from a line such as "MemTotal:  7733528 kB". */
async function memory(label: string): Promise<number | undefined> {
  const line = lineOf(await orUndefined(phone.device.readSystemText("/proc/meminfo")), label);
  return line === undefined ? undefined : Number(line.replace(/\D/g, ""));
}

export const readUserAgent = () => navigator.userAgent;

/** Information about the phone. */
export const deviceinfo = {
  cid: () => orUndefined(phone.push.deviceId()),
  /** The phone's MAC address: twelve hexadecimal digits. */
  mac: () => orUndefined(phone.device.macAddress()),
  availMem: () => memory("MemAvailable:"),
  totalMem: () => memory("MemTotal:"),
  /** How many bytes the app may store on the phone. */
  interStorage: async () => (await navigator.storage?.estimate())?.quota,
  async cpuInfo(): Promise<string | undefined> {
    const line = lineOf(await orUndefined(phone.device.readSystemText("/proc/cpuinfo")), "Hardware");
    return line?.slice(line.indexOf(":") + 1);
  },
  cpuCount: () => navigator.hardwareConcurrency,
  checkNotificationRight: () => orUndefined(phone.push.notificationsAllowed()),
  openNotificationSetting: () => orUndefined(phone.push.openNotificationSettings()),
  getMobileInfo: async () => phone.system.info(),
  /** The phone's anonymous device id (OAID). Never rejects: a failure is returned as JSON text. */
  getMobileOAID: () => phone.device.oaid().catch((failure) => JSON.stringify(failure)),
  getPhoneBrand: () => phone.system.info().brand.toLowerCase(),
};
