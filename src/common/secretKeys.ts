/** A field whose name contains one of these never reaches a log, an event point or the analytics. */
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
// The typed code of a door sign-in and the code of a WeChat sign-in travel under the bare name "code".
const secretKey = new RegExp(`${words}|^code$`, "i");

export const isSecretKey = (key: string) => secretKey.test(key);

// An address inside another one's parameter is encoded once or more; its separators are found all the same.
const encoded = (...codes: string[]) => `%(?:25)*(?:${codes.join("|")})`;
const separator = `(?:^|[?&#]|${encoded("3F", "26", "23")})`;
const end = `(?:[?&#\\s"']|${encoded("3F", "26", "23")})`;
const name = `(?:[\\w.-]*(?:${words})[\\w.-]*|code)`;
const pair = `${name}(?:=|${encoded("3D")})(?:(?!${end}).)*`;
const pairBeforeOthers = new RegExp(`(${separator})(?:${pair}(?:&|${encoded("26")}))+`, "gi");
const lastPair = new RegExp(`${separator}${pair}`, "gi");

// Parameters also hold records as JSON text, whose quotes are escaped or encoded by each text around it.
const quote = `(?:\\\\|${encoded("5C")}){0,15}(?:"|${encoded("22")})`;
const colon = `\\s*(?::|${encoded("3A")})\\s*`;
const jsonField = new RegExp(
  `(${quote}${name}${quote}${colon})(?:(${quote})(?:(?!\\2)(?:\\\\.|.))*\\2|[\\w.+-]+)`,
  "gi",
);

/** The same address without the values of parameters like `token=...`, also in what it carries along. */
export function withoutSecretPairs(address: string): string {
  return address
    .replace(pairBeforeOthers, "$1")
    .replace(lastPair, "")
    .replace(jsonField, (_, field, mark = '"') => `${field}${mark}${mark}`);
}

/** The JSON text of a value that is to be reported, without secrets at any depth. */
export function toReportJson(value: unknown): string {
  return JSON.stringify(value, (key, field) => {
    if (isSecretKey(key)) return undefined;
    // An error would be written as an empty record.
    if (field instanceof Error) return { ...field, message: field.message };
    return typeof field === "string" ? withoutSecretPairs(field) : field;
  });
}
