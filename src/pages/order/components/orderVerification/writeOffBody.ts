import type { ServerRecord } from "@/apis/types";
import { getObject, isEmpty } from "@/common/utils";
import { partsRecord } from "../usedParts";
import { serialsOf } from "./form";
import { formRecord, type Filled } from "./record";

interface Surroundings {
  /** Where the work was done. The texts are empty if the position is unknown. */
  place: { longitude: string; latitude: string };
  /** The measured rooms as JSON text; empty if nothing was measured. */
  measureInfo: string;
}

/** Returns JSON text for the servers; undefined, so that the field is not sent, if there is nothing in the record. */
const textUnlessEmpty = (record: ServerRecord) => (isEmpty(record) ? undefined : JSON.stringify(record));

function serialRecord({ info, form }: Filled): ServerRecord {
  const serials = serialsOf(info).map(([key]) => {
    const { replaceSn = "", photo = [] } = form.serials[key] ?? {};
    return [key, { replaceSn, snImg: getObject(photo[0]) }];
  });
  return serials.length ? { "ruzuva-sns": Object.fromEntries(serials) } : {};
}

function signSheetRecord({ info, form: { signSheet, envImage } }: Filled): ServerRecord {
  const { givenFor: _, ...sheet } = signSheet;
  return {
    ...sheet,
    ...(info.customerSignSheetFlag && { sheetPic: getObject(sheet.sheetPic) }),
    ...(envImage && { envImage }),
  };
}

/** Converts the form of finished work to the body of the write-off, which later only gets the customer's code. */
export function writeOffBody(filled: Filled, { place, measureInfo }: Surroundings) {
  const { info, form } = filled;
  const { reInstall: _, ...record } = formRecord(filled);
  return {
    ...record,
    customerSignature: form.signed.key || record.customerSignature,
    location: place.longitude ? JSON.stringify(place) : "",
    finishSelfCheck: JSON.stringify(Object.fromEntries(form.selfChecked.map((name) => [name, 1]))),
    extraRenderConf: textUnlessEmpty(serialRecord(filled)),
    customerSignSheet: textUnlessEmpty(signSheetRecord(filled)),
    useParts: info.partsMallHint ? textUnlessEmpty(partsRecord(form.usedParts)) : undefined,
    groundWallMeasureInfo: measureInfo || undefined,
  };
}
