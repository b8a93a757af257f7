import { readFlags } from "@/apis/flags";

/** Parses a JSON text from outside. Returns undefined if it is broken or missing. */
export function readJson(text?: string | null): unknown {
  try {
    return readFlags<unknown>(JSON.parse(text ?? ""));
  } catch {
    return undefined;
  }
}
