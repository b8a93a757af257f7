import { ref } from "vue";
import { $apis } from "@/apis";
import type { NumberLike, ServerRecord } from "@/apis/types";
import { deepCopy, getAddressName, weChat } from "@/common/utils";
import { Failure, withLoadingSign, onLoad, phone } from "@/kit";
import { $store } from "@/store";
import { filledForm } from "./filledForms";
import { isIphone, openApp, schemeHandler } from "./openOtherApp";
import { $mServices } from "./services.config";
import { writeOffBody, type WriteOffBody } from "./writeOffBody";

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

const parsed = (text?: string): ServerRecord => (text ? JSON.parse(text) : {});

/**
 * For the last two pages of a write-off: reads what the completion page has passed on, and builds the request's body.
 */
export function mixinOrderVerification() {
  const queryData = ref<Record<string, string>>({});
  const orderNo = ref("");
  const writeOffOrderType = ref("");
  /** The code that the engineer has entered on the write-off-code page; undefined on the acceptance page. */
  const writeOffCode = ref<string>();
  const customerSignature = ref("");
  const useParts = ref<ServerRecord>({});
  const extraRenderData = ref<ServerRecord>({});
  const measureInfo = ref<string>();
  const finishSelfCheck = ref<ServerRecord>({});
  const customerSignSheet = ref<ServerRecord>({});
  const location = ref<ServerRecord>({});

  function readQuery(query: Record<string, string | undefined>) {
    writeOffOrderType.value = query.writeOffOrderType ?? "";
    customerSignature.value = query.customerSignature ?? "";
    useParts.value = parsed(query.useParts);
    extraRenderData.value = parsed(query.extraRenderData);
    measureInfo.value = query.measureInfo;
    finishSelfCheck.value = parsed(query.finishSelfCheck);
    customerSignSheet.value = parsed(query.customerSignSheet);
    location.value = parsed(query.location);
  }

  onLoad((query) => {
    queryData.value = deepCopy(query);
    orderNo.value = query.orderNo ?? "";
    readQuery(query);
  });

  function getSubmitObj(): WriteOffBody {
    const form = filledForm(orderNo.value);
    // Since this page was opened, the form may have been filled in again above it, with another signature.
    if (form?.query) readQuery(form.query);
    return writeOffBody(form?.record ?? {}, {
      writeOffCode: writeOffCode.value,
      location: location.value,
      customerSignature: customerSignature.value,
      finishSelfCheck: finishSelfCheck.value,
      extraRenderData: extraRenderData.value,
      customerSignSheet: customerSignSheet.value,
      useParts: useParts.value,
      measureInfo: measureInfo.value,
    });
  }

  return {
    queryData,
    orderNo,
    writeOffOrderType,
    writeOffCode,
    customerSignature,
    useParts,
    extraRenderData,
    measureInfo,
    finishSelfCheck,
    customerSignSheet,
    location,
    getSubmitObj,
  };
}
