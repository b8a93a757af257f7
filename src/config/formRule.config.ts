/** A rule for one field. Rules are checked from top to bottom, and the first that fails gives the message. */
export interface FormRule {
  readonly name: string;
  readonly checkType: "notnull" | "phoneno" | "string" | "email";
  /** The allowed length of the text, for the type "string". */
  readonly checkRule: string;
  readonly errorMsg: string;
}

type CheckType = FormRule["checkType"];

const rule = (name: string, checkType: CheckType, errorMsg: string, checkRule = ""): FormRule => ({
  name,
  checkType,
  checkRule,
  errorMsg,
});

const phoneFormat = rule("phoneNo", "phoneno", "手机号格式不正确");
const phone = [rule("phoneNo", "notnull", "手机号不能为空"), phoneFormat];
const codeFormat = rule("vCode", "string", "验证码格式不正确", "6");
const code = [rule("vCode", "notnull", "请输入验证码"), codeFormat];
const password = rule("password", "notnull", "请输入密码");

export const $mFormRule = {
  loginPasswordRule: [phoneFormat, password],
  loginVCodeRule: [phoneFormat, ...code],
  sendCodeRule: phone,
  /** Rules for the mobile number of the emergency contact. */
  regTypePhone: [
    rule("phoneNo", "notnull", "紧急联系人手机号不能为空"),
    rule("phoneNo", "phoneno", "紧急联系人手机号格式不正确"),
  ],
  regRule: [...phone, ...code, password],
  firmRegRule: [rule("userName", "notnull", "请输入商户名称"), ...phone, ...code],
  findPasswordRule: [
    ...phone,
    rule("vCode", "notnull", "验证码不能为空"),
    codeFormat,
    rule("password", "notnull", "请输入新密码"),
  ],
  aicAuthRule: [
    rule("aicPics", "notnull", "缺少工商营业执照图片"),
    rule("companyName", "notnull", "请填写企业名称"),
    rule("licenseCode", "notnull", "请输入执照编号"),
    rule("companyAddress", "notnull", "请输入经营地址"),
  ],
  changeMobile: [
    rule("mobile", "phoneno", "手机号格式不正确"),
    rule("vcode", "string", "验证码格式不正确", "6"),
  ],
  emailCheck: [rule("email", "notnull", "请输入邮箱地址"), rule("email", "email", "邮箱地址格式不正确")],
} satisfies Record<string, readonly FormRule[]>;
