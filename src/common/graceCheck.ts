import type { FormRule } from "@/config/formRule.config";

const checks: Record<FormRule["checkType"], (text: string, checkRule: string) => boolean> = {
  notnull: (text) => text !== "",
  phoneno: (text) => /^1[3-9]\d{9}$/.test(text),
  string: (text, length) => text.length === Number(length),
  email: (text) => /^[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/.test(text),
};

/** Checks a form before it is sent. After a false answer `error` holds the message for the user. */
export const graceCheck = {
  error: "",
  check(data: object, rules: readonly FormRule[]): boolean {
    const textOf = (name: string) => String((data as Record<string, unknown>)[name] ?? "");
    const holds = ({ name, checkType, checkRule }: FormRule) => checks[checkType](textOf(name), checkRule);
    const failed = rules.find((rule) => !holds(rule));
    if (failed) this.error = failed.errorMsg;
    return !failed;
  },
};
