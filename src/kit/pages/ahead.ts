import { pageSetup } from "./stack";

/** What the browser tells of the line; few do. */
interface Line {
  saveData?: boolean;
  type?: string;
  effectiveType?: string;
}

/** Code that may never be needed must cost no data, and not hold up what somebody waits for. */
function isLineFree(): boolean {
  const { saveData, type, effectiveType = "4g" } = (navigator as { connection?: Line }).connection ?? {};
  return navigator.onLine && !saveData && type !== "cellular" && effectiveType === "4g";
}

/** Resolves when nothing else is to be done; where no browser tells, after a while. */
const idle = () =>
  new Promise<void>((goOn) => {
    if ("requestIdleCallback" in window) requestIdleCallback(() => goOn());
    else setTimeout(goOn, 1000);
  });

/** Fetches the code of pages before they are opened, the likeliest first, one whenever the phone is idle. */
export async function fetchAhead(paths: string[]) {
  for (const path of paths) {
    await idle();
    if (isLineFree())
      await pageSetup()
        .loader(path)?.()
        .catch(() => {});
  }
}
