/*
 * Checks how the app hands its user over to the mini program, a customer service chat or the
 * sign-in page. The functions under test run for real, while the phone, store, server and
 * navigation are replaced by the shared `mocks`. A test sets the state, calls a function and reads
 * which mock was called with what.
 */
import { beforeEach, describe, expect, it, vi } from "vitest";

/**
 * Vitest moves `vi.mock` calls above the imports, so what their factories use must come from
 * `vi.hoisted`; a plain const would not be initialised yet. The store mock hands out `state` and
 * `getters` themselves, so tests change their fields and must not replace the objects.
 */
const mocks = vi.hoisted(() => ({
  launch: vi.fn(),
  showModal: vi.fn(),
  showToast: vi.fn(),
  payResult: vi.fn(),
  sendError: vi.fn(),
  opened: vi.fn(),
  reLaunch: vi.fn(),
  getters: { isSaas: true },
  state: {} as Record<string, unknown>,
}));

vi.mock("@/kit", () => ({
  phone: { launchMiniProgram: mocks.launch },
  showModal: mocks.showModal,
  showToast: mocks.showToast,
  isNotAvailable: (failure: { errMsg: string }) => failure.errMsg.includes("not available"),
  messageOf: (failure: { errMsg: string }) => failure.errMsg,
}));
vi.mock("@/apis", () => ({ $apis: { queryYsePayResultApi: mocks.payResult } }));
vi.mock("@/store", () => ({ $store: { state: mocks.state, getters: mocks.getters } }));
vi.mock("@/common/errorHandler", () => ({ sendError: mocks.sendError }));
vi.mock("@/common/router", () => ({ $mRouter: { reLaunch: mocks.reLaunch } }));
vi.mock("./navigation", () => ({
  goOtherPage: mocks.opened,
  // Leaves the link readable beside the options, whereas the real function encodes it into
  // `query.src`.
  webPageRequest: (link: string, options: object) => ({ link, ...options }),
}));

import { getRequestParameters } from "./addresses";
import { useH5CustomerService } from "./customerService";
import { goLoginPageByIsCustomer } from "./guest";
import { checkWxPayResult, enterMiniProgram, joinLiveRoom, useWxChatPay } from "./miniProgram";

beforeEach(() => {
  vi.clearAllMocks();
  mocks.getters.isSaas = true;
  // `appCommonConfig` and `istourist` are not reset here, so the tests below that depend on them
  // set them first.
  Object.assign(mocks.state, { token: "T", smallRoutineId: "gh_1", someControlConfigByGo: {} });
});

describe("the mini program", () => {
  const START = "pages/index/index";

  // The live room travels as an encoded address, so that its own `?` and `=` stay inside
  // `appRedirectUrl`: decoded, it is `liveRoom?roomId=12`.
  it.each([
    [
      "a live room",
      () => joinLiveRoom(12),
      true,
      0,
      `${START}?appRedirectUrl=liveRoom%3FroomId%3D12&token=T`,
    ],
    ["the trial version", () => enterMiniProgram(), false, 2, START],
  ])("opens %s", (_, open, isSaas, type, path) => {
    mocks.getters.isSaas = isSaas;
    // Not awaited, so the launch must happen before the function's first asynchronous pause.
    void open();
    expect(mocks.launch).toHaveBeenCalledWith({ id: "gh_1", type, path });
  });

  it.each([
    ["launchMiniProgram:fail not available", 1, 0],
    ["launchMiniProgram:fail busy", 0, 1],
  ])(
    "shows a message if WeChat is missing, and reports any other failure: %s",
    async (errMsg, toasts, reports) => {
      mocks.launch.mockRejectedValue({ errMsg });
      await enterMiniProgram();
      // A timer fires after the pending promise callbacks, so a failure handled outside the
      // awaited promise is counted too.
      await new Promise((done) => setTimeout(done));
      expect(mocks.showToast).toHaveBeenCalledTimes(toasts);
      expect(mocks.sendError).toHaveBeenCalledTimes(reports);
    },
  );

  it("is not opened for a payment without a key", () => {
    useWxChatPay("");
    expect(mocks.launch).not.toHaveBeenCalled();
  });

  // An empty state counts as open as well. The caller gets the trade data as the rejection value,
  // not an Error.
  it.each(["WAIT_BUYER_PAY", ""])("counts a payment as open while its state is %o", async (trade_status) => {
    mocks.payResult.mockResolvedValue({ data: { trade_status } });
    await expect(checkWxPayResult("K")).rejects.toEqual({ trade_status });
  });

  it("counts a payment as complete once the trade succeeded", async () => {
    mocks.payResult.mockResolvedValue({ data: { trade_status: "TRADE_SUCCESS" } });
    await expect(checkWxPayResult("K")).resolves.toEqual({ trade_status: "TRADE_SUCCESS" });
  });
});

describe("the customer service", () => {
  const user = { id: 9, name: "Li", mobile: "138", canUseAiAppointee: 1 };
  // The `&` and `#` in the title would cut the address short if the card were not escaped.
  const card = { productInfo: { title: "锁 & 门#2" } };

  it("opens the hosted chat with the engineer's name and the order card", () => {
    mocks.state.appCommonConfig = { userInfo: user };
    useH5CustomerService(card, false);
    const { link, query } = mocks.opened.mock.calls[0][0];
    const { clientId, otherParams } = getRequestParameters(link);
    expect(clientId).toBe("9");
    expect(JSON.parse(decodeURIComponent(otherParams))).toEqual({ ...card, nickName: "Li_138" });
    expect(query).toEqual({ ignoreToken: true });
  });

  it("opens the AI chat for those who may use it", () => {
    mocks.state.appCommonConfig = { userInfo: user };
    // The user may use the AI chat in the first test too, but there the configuration has no
    // address for it.
    mocks.state.someControlConfigByGo = { onlineAiChatUrl: "https://ai" };
    useH5CustomerService();
    expect(mocks.opened).toHaveBeenCalledWith({ link: "https://ai" });
  });

  it("needs a signed-in user", () => {
    mocks.state.appCommonConfig = {};
    useH5CustomerService();
    expect(mocks.opened).not.toHaveBeenCalled();
  });
});

// A silent check still stops a guest, but without a dialog. The dialog is always confirmed here,
// so the last number also counts the moves to the sign-in page.
it.each([
  [false, false, false, 0],
  [true, true, true, 0],
  [true, false, true, 1],
])(
  "asks a guest to sign in (guest %s, silent %s, stopped %s, dialogs %s)",
  async (guest, silent, stopped, dialogs) => {
    mocks.state.istourist = guest;
    mocks.showModal.mockResolvedValue({ confirm: true });
    expect(goLoginPageByIsCustomer(silent)).toBe(stopped);
    // One turn is enough for a callback waiting directly on `showModal`; a further asynchronous
    // step before `reLaunch` would need a longer wait.
    await Promise.resolve();
    expect(mocks.showModal).toHaveBeenCalledTimes(dialogs);
    expect(mocks.reLaunch).toHaveBeenCalledTimes(dialogs);
  },
);
