import { schemeHandler } from "@/config/openOtherApp";
import { addressKind } from "@/kit";

/** Some pages give the link as JSON text, "false" for none. */
function readLink(given: string): string {
  try {
    const read: unknown = JSON.parse(given);
    return typeof read === "string" ? read : "";
  } catch {
    return given;
  }
}

/** Where the button leads that opens an outside app: to the given link, else to the app itself. */
export function appLink(name = "", given = ""): string | undefined {
  const link = readLink(given);
  // The link comes with the page's address, so it must not be able to run a script here.
  return addressKind(link) ? link : schemeHandler.find((app) => app.name === name)?.scheme;
}
