import { schemeHandler } from "@/config/openOtherApp";
import { addressKind } from "@/kit";

/** Reads the link from the page's query. Some pages pass it as JSON text, or "false" for none. */
function readLink(given: string): string {
  try {
    const read: unknown = JSON.parse(given);
    return typeof read === "string" ? read : "";
  } catch {
    return given;
  }
}

/** Returns the link that opens an external app: the given one, or else its start page. Undefined for unknown apps. */
export function appLink(name = "", given = ""): string | undefined {
  const link = readLink(given);
  // Anybody can set the link in the page's address, so it must not be able to run a script here.
  return addressKind(link) ? link : schemeHandler.find((app) => app.name === name)?.scheme;
}
