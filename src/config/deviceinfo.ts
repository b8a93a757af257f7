import { phone } from "@/kit";

/** What only some phones tell is undefined on the others. */
const orNothing = <Value>(reading: Promise<Value>): Promise<Value | undefined> =>
  reading.catch((failure) => void console.warn("device info:", failure));

/** The last line with this label wins. */
const lineOf = (text: string | undefined, label: string) =>
  text
    ?.split("\n")
    .filter((line) => line.includes(label))
    .pop();

/** In kB, from a line like "MemTotal:  7733528 kB". */
async function memory(label: string): Promise<number | undefined> {
  const line = lineOf(await orNothing(phone.device.readSystemText("/proc/meminfo")), label);
  return line === undefined ? undefined : Number(line.replace(/\D/g, ""));
}

export const readUserAgent = () => navigator.userAgent;

/** Who and what the phone is. */
export const deviceinfo = {
  cid: () => orNothing(phone.push.deviceId()),
  /** Twelve hexadecimal digits. */
  mac: () => orNothing(phone.device.macAddress()),
  availMem: () => memory("MemAvailable:"),
  totalMem: () => memory("MemTotal:"),
  /** Bytes that the app may use. */
  interStorage: async () => (await navigator.storage?.estimate())?.quota,
  async cpuInfo(): Promise<string | undefined> {
    const line = lineOf(await orNothing(phone.device.readSystemText("/proc/cpuinfo")), "Hardware");
    return line?.slice(line.indexOf(":") + 1);
  },
  cpuCount: () => navigator.hardwareConcurrency,
  checkNotificationRight: () => orNothing(phone.push.notificationsAllowed()),
  openNotificationSetting: () => orNothing(phone.push.openNotificationSettings()),
  getMobileInfo: async () => phone.system.info(),
  /** Never rejects: a failure comes as its JSON text. */
  getMobileOAID: () => phone.device.oaid().catch((failure) => JSON.stringify(failure)),
  getPhoneBrand: () => phone.system.info().brand.toLowerCase(),
};
