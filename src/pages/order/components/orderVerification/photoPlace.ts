import { forgetPhotoPlace, measurePhotoPlace } from "@/apis/oss";
import { onHide, onShow, onUnload } from "@/kit";

const asText = (degrees?: string | number) => (degrees === undefined ? "" : Number(degrees).toFixed(6));

/** After this time away from the page, for example on the road, the last position no longer counts. */
const LONGEST_AWAY_MS = 5 * 60_000;

/**
 * Measures the phone's position each time the page is shown, because the servers print it on the photos. Returns a
 * function that reads the last one.
 */
export function usePhotoPlace() {
  /** Kept here too, because another order's page above this one forgets the position when it closes. */
  let last: Awaited<ReturnType<typeof measurePhotoPlace>> = {};
  let leftAt: number | undefined;
  onHide(() => (leftAt = Date.now()));
  onShow(async () => {
    // `Math.abs`, because the phone's clock may have been set back meanwhile.
    if (leftAt !== undefined && Math.abs(Date.now() - leftAt) > LONGEST_AWAY_MS) {
      forgetPhotoPlace();
      last = {};
    }
    leftAt = undefined;
    const measured = await measurePhotoPlace();
    if (measured.longitude !== undefined) last = measured;
  });
  onUnload(forgetPhotoPlace);

  return () => ({ longitude: asText(last.longitude), latitude: asText(last.latitude) });
}
