import { expect, it, vi } from "vitest";

const mocks = vi.hoisted(() => ({ sendError: vi.fn() }));
vi.mock("@/common/errorHandler", () => ({ sendError: mocks.sendError }));

import { phone, type DoorSignInAnswer } from "@/kit";
import { dodSignIn } from "./dodSignIn";

const answering = (answer: () => Promise<DoorSignInAnswer>) => {
  vi.spyOn(console, "debug").mockImplementation(() => {});
  phone.doorSignIn = answer;
  return dodSignIn("prepared").then(
    (result) => ({ result }),
    (failure) => ({ failure }),
  );
};

it("returns the result of the door sign-in unchanged", async () => {
  const result = { sign: "x" };
  expect(await answering(async () => ({ success: true, result }))).toEqual({ result });
  expect(mocks.sendError).not.toHaveBeenCalled();
});

const refusal = (errorCode: number, errorMsg: string) => async () => ({
  success: false,
  errorCode,
  errorMsg,
});
const noPlugIn = () => Promise.reject({ errMsg: "doorSignIn:fail not available" });

it.each([
  ["a message of its own", refusal(7002, "定位权限未开启"), 7002, "定位权限未开启"],
  ["no message", refusal(1003, ""), 1003, "未知错误"],
  ["no plug-in", noPlugIn, undefined, "当前手机暂不支持此签到方式"],
])("shows and reports a failure with %s", async (_, answer, code, msg) => {
  expect(await answering(answer)).toEqual({ failure: { code, msg } });
  expect(mocks.sendError).toHaveBeenCalledWith({
    报错类型: "dod-sdk签到",
    入参: "prepared",
    errorCode: code,
    msg,
  });
});
