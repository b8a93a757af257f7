import { expect, test } from "vitest";
import { $mFormRule } from "@/config/formRule.config";
import { graceCheck, questionsBy } from "./graceCheck";

const phoneNo = "13800138000";

test.each<[keyof typeof $mFormRule, object, string]>([
  ["sendCodeRule", { phoneNo: "" }, "手机号不能为空"],
  ["sendCodeRule", { phoneNo: "13800" }, "手机号格式不正确"],
  ["sendCodeRule", { phoneNo }, ""],
  ["loginPasswordRule", { phoneNo: "", password: "" }, "手机号格式不正确"],
  ["loginVCodeRule", { phoneNo, vCode: "" }, "请输入验证码"],
  ["loginVCodeRule", { phoneNo, vCode: "12345" }, "验证码格式不正确"],
  ["loginVCodeRule", { phoneNo, vCode: "123456" }, ""],
  ["changeMobile", { mobile: phoneNo, vcode: "" }, "验证码格式不正确"],
  ["aicAuthRule", {}, "缺少工商营业执照图片"],
  ["emailCheck", { email: "li@mail" }, "邮箱地址格式不正确"],
  ["emailCheck", { email: "li.wei+1@mail.example.cn" }, ""],
])("%s checks %j and reports %j", (rules, form, error) => {
  graceCheck.error = "";
  expect(graceCheck.check(form, $mFormRule[rules])).toBe(!error);
  expect(graceCheck.error).toBe(error);
  expect(questionsBy($mFormRule[rules], form).find(({ answer }) => !answer)?.missing ?? "").toBe(error);
});
