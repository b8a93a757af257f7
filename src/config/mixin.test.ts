import { beforeEach, describe, expect, it, vi } from "vitest";

const mocks = vi.hoisted(() => ({
  current: vi.fn(),
  getCityByIp: vi.fn(),
  osName: "Android",
}));

vi.mock("@/apis", () => ({ $apis: { getCityByIp: mocks.getCityByIp } }));
vi.mock("@/store", () => ({ $store: { state: {}, getters: {} } }));
vi.mock("@/utils/frontendSetPoint", () => ({ frontendSetPoint: vi.fn() }));
vi.mock("@/utils/pageAnalytics", () => ({}));
vi.mock("@/kit", async () => ({
  ...(await import("@/kit/failure")),
  ...(await import("@/kit/messages")),
  phone: { location: { current: mocks.current }, system: { info: () => ({ osName: mocks.osName }) } },
}));

import { hideLoading, maskTitle, showLoading } from "@/kit/messages";
import { mapAppAddress, mixinLocation } from "./mixin";

beforeEach(() => vi.clearAllMocks());

describe("the position", () => {
  const byAddress = (x: unknown) => ({ data: JSON.stringify({ content: { point: { x, y: "30.2" } } }) });

  it("comes from the phone, with its address", async () => {
    const address = { province: "浙江省", city: "杭州市" };
    mocks.current.mockResolvedValue({ longitude: 120, latitude: 30, address });
    const page = mixinLocation();
    await page.getLocation();
    expect([page.longitude.value, page.latitude.value]).toEqual([120, 30]);
    expect(page.locationAddressStr.value).toBe("浙江省杭州市");
    expect(mocks.getCityByIp).not.toHaveBeenCalled();
  });

  it("comes from the network address when the phone has none", async () => {
    mocks.current.mockRejectedValue({ errMsg: "getLocation:fail" });
    mocks.getCityByIp.mockResolvedValue(byAddress("120.1"));
    const page = mixinLocation();
    await page.getLocation();
    expect([page.longitude.value, page.latitude.value]).toEqual(["120.1", "30.2"]);
  });

  it.each(["", "{}"])(
    "is missing when the servers answer %o, and the loading sign disappears",
    async (data) => {
      mocks.current.mockRejectedValue({ errMsg: "getLocation:fail" });
      mocks.getCityByIp.mockResolvedValue({ data });
      await expect(mixinLocation().getLocation()).rejects.toBeDefined();
      expect(maskTitle()).toBeUndefined();
    },
  );

  it("leaves the loading signs of others alone", async () => {
    mocks.current.mockResolvedValue({ longitude: 120, latitude: 30 });
    const located = mixinLocation().getLocation();
    expect(maskTitle()).toBe("获取定位中");
    showLoading("加载中");
    await located;
    await mixinLocation().getLocation(true, false);
    expect(maskTitle()).toBe("加载中");
    hideLoading();
  });

  it.each([
    ["Android", "amapuri://route/plan"],
    ["iOS", "iosamap://path"],
  ])("is the start of the route in the map app's address, on %s", (osName, route) => {
    mocks.osName = osName;
    const address = mapAppAddress({ longitude: 120, latitude: 30 }, { dlat: 31, dlon: 121, dname: "A座#3" });
    expect(address).toBe(
      `${route}?sourceApplication=qlvn&sid=&slat=30&slon=120&sname=%E5%BD%93%E5%89%8D%E4%BD%8D%E7%BD%AE` +
        "&did=&dlat=31&dlon=121&dname=A%E5%BA%A7%233&dev=0&t=0",
    );
    expect(mapAppAddress({ longitude: "", latitude: "" }, { dlat: 31, dlon: 121 })).not.toContain("slat");
  });
});
