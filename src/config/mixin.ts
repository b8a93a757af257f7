import { ref } from "vue";
import { $apis } from "@/apis";
import type { NumberLike } from "@/apis/types";
import { getAddressName, weChat } from "@/common/utils";
import { Failure, withLoadingSign, phone } from "@/kit";
import { $store } from "@/store";
import { isIphone, openApp, schemeHandler } from "./openOtherApp";
import { $mServices } from "./services.config";

export interface MapRequest {
  mapApp?: string;
  sname?: string;
  dlat?: NumberLike;
  dlon?: NumberLike;
  dname?: string;
  /** Amap's parameter for the coordinates: 0 if they are in GCJ-02, 1 if Amap has to convert them. */
  dev?: NumberLike;
  /** Amap's parameter for the way to travel: 0 by car. */
  t?: NumberLike;
}

interface Point {
  longitude: NumberLike;
  latitude: NumberLike;
}

/**
 * Returns the address that opens a map app with the route to a destination, or an empty text for an unknown app. Only
 * Amap uses `start`; Baidu's map starts at the phone's own position.
 */
export function mapAppAddress(start: Point, request: MapRequest): string {
  const {
    mapApp = "高德地图",
    sname = "当前位置",
    dlat = "",
    dlon = "",
    dname = "目的地",
    dev = 0,
    t = 0,
  } = request;
  if (mapApp === "高德地图") {
    const isLocated = start.latitude !== "" && start.longitude !== "";
    // If the starting point is unknown, leave it out: the map app then starts at the phone's own position.
    const from = isLocated
      ? `&sid=&slat=${start.latitude}&slon=${start.longitude}&sname=${encodeURIComponent(sname)}`
      : "";
    const to = `&did=&dlat=${dlat}&dlon=${dlon}&dname=${encodeURIComponent(dname)}`;
    const route = isIphone() ? "iosamap://path" : "amapuri://route/plan";
    return `${route}?sourceApplication=qlvn${from}${to}&dev=${dev}&t=${t}`;
  }
  if (mapApp === "百度地图") {
    const source = `&coord_type=gcj02&src=${$mServices.mapSource}`;
    return `baidumap://map/direction?destination=${dlat},${dlon}${source}`;
  }
  return "";
}

/** Gives a page the engineer's position (in GCJ-02) and a function that opens a map app. */
export function mixinLocation() {
  const longitude = ref<NumberLike>("");
  const latitude = ref<NumberLike>("");
  const locationAddressStr = ref("");

  /** Asks the phone for the position, or else the servers, which derive it from the network address. */
  function getLocation(isHighAccuracy = true, withLoading = true): Promise<void> {
    const ask = () => phoneLocation(isHighAccuracy).catch(ipLocation);
    return withLoading ? withLoadingSign("获取定位中", ask) : ask();
  }

  async function phoneLocation(highAccuracy: boolean): Promise<void> {
    const position = await phone.location.current({ highAccuracy });
    longitude.value = position.longitude;
    latitude.value = position.latitude;
    locationAddressStr.value = getAddressName(position.address);
  }

  async function ipLocation(): Promise<void> {
    const { data } = await $apis.getCityByIp();
    const { x, y } = data ? JSON.parse(data).content.point : {};
    if (!x || !y) throw new Failure("no position for this network address");
    longitude.value = x;
    latitude.value = y;
  }

  /** Opens a map app with the route to a destination. In WeChat, shows the destination on WeChat's own map. */
  function openMapApp(request: MapRequest = {}): void {
    const { mapApp = "高德地图", dlat, dlon, dname = "目的地" } = request;
    const address = mapAppAddress({ longitude: longitude.value, latitude: latitude.value }, request);
    const { platformType } = $store.state;
    if (platformType === "wx" || platformType === "smallRoutine") {
      const place = { latitude: Number(dlat), longitude: Number(dlon), name: dname, address: dname };
      return weChat()?.openLocation({ ...place, scale: 15 });
    }
    if (platformType === "normalBrowser") return void openFromBrowser(mapApp, address);
    void openApp(mapApp, address);
  }

  return { longitude, latitude, locationAddressStr, getLocation, ipLocation, openMapApp };
}

/**
 * Opens a map app from a browser, which cannot tell whether the app is installed. If the page is still visible after
 * two seconds, the app is missing and its download page is opened.
 */
async function openFromBrowser(mapApp: string, address: string): Promise<void> {
  await phone.apps.openUrl(address).catch(console.warn);
  setTimeout(() => {
    const { downloadUrl } = schemeHandler.find(({ name }) => name === mapApp) ?? {};
    if (document.visibilityState === "visible" && downloadUrl) void phone.apps.openUrl(downloadUrl);
  }, 2000);
}
