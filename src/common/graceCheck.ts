import type { FormRule } from "@/config/formRule.config";

const checks: Record<FormRule["checkType"], (text: string, checkRule: string) => boolean> = {
  notnull: (text) => text.trim() !== "",
  phoneno: (text) => /^1[3-9]\d{9}$/.test(text),
  string: (text, length) => text.length === Number(length),
  email: (text) => /^[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/.test(text),
};

const textOf = (data: object, name: string) => String((data as Record<string, unknown>)[name] ?? "");

const holds = (data: object, { name, checkType, checkRule }: FormRule) =>
  checks[checkType](textOf(data, name), checkRule);

/** Returns the rules as questions for `useForm`, which marks the fields that break them. */
export const questionsBy = (rules: readonly FormRule[], data: object) =>
  rules.map((rule) => ({ name: rule.name, answer: holds(data, rule) || "", missing: rule.errorMsg }));

/** Checks a form before it is sent. If `check` returns false, `error` is the message to show. */
export const graceCheck = {
  error: "",
  check(data: object, rules: readonly FormRule[]): boolean {
    const failed = rules.find((rule) => !holds(data, rule));
    if (failed) this.error = failed.errorMsg;
    return !failed;
  },
};
