/** Fields whose names contain one of these words are left out of logs, event points and analytics. */
const SECRET_WORDS = [
  "authorization",
  "cookie",
  "password",
  "passwd",
  "pwd",
  "pswd",
  "token",
  "secret",
  "signature",
  "captcha",
  "accesskey",
  "accessid",
  "privatekey",
  "verifycode",
  "smscode",
  "vcode",
  "dyncode",
  "wxcode",
  "mobilecode",
  "writeoffcode",
];

const words = SECRET_WORDS.join("|");
// Also leave out fields that are just named "code": they contain the codes of door sign-ins and WeChat sign-ins.
const secretKey = new RegExp(`${words}|^code$`, "i");

export const isSecretKey = (key: string) => secretKey.test(key);

// An address inside another one's parameter is encoded, perhaps several times. So match encoded separators too.
const encoded = (...codes: string[]) => `%(?:25)*(?:${codes.join("|")})`;
const separator = `(?:^|[?&#]|${encoded("3F", "26", "23")})`;
const end = `(?:[?&#\\s"']|${encoded("3F", "26", "23")})`;
const name = `(?:[\\w.-]*(?:${words})[\\w.-]*|code)`;
const pair = `${name}(?:=|${encoded("3D")})(?:(?!${end}).)*`;
const pairBeforeOthers = new RegExp(`(${separator})(?:${pair}(?:&|${encoded("26")}))+`, "gi");
const lastPair = new RegExp(`${separator}${pair}`, "gi");

// Parameters can also contain JSON, whose quotes are escaped or encoded by each text around it.
const quote = `(?:\\\\|${encoded("5C")}){0,15}(?:"|${encoded("22")})`;
const colon = `\\s*(?::|${encoded("3A")})\\s*`;
const jsonField = new RegExp(
  `(${quote}${name}${quote}${colon})(?:(${quote})(?:(?!\\2)(?:\\\\.|.))*\\2|[\\w.+-]+)`,
  "gi",
);

/** Removes parameters like `token=...` from an address, and from addresses and JSON inside its other parameters. */
export function withoutSecretPairs(address: string): string {
  return address
    .replace(pairBeforeOthers, "$1")
    .replace(lastPair, "")
    .replace(jsonField, (_, field, mark = '"') => `${field}${mark}${mark}`);
}

/** Returns a value as JSON text for a report, without secrets at any depth. */
export function toReportJson(value: unknown): string {
  return JSON.stringify(value, (key, field) => {
    if (isSecretKey(key)) return undefined;
    // `JSON.stringify` would write an error as {}.
    if (field instanceof Error) return { ...field, message: field.message };
    return typeof field === "string" ? withoutSecretPairs(field) : field;
  });
}
