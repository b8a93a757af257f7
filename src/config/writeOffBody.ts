import type { ServerRecord } from "@/apis/types";
import { isEmpty } from "@/common/utils";

/** What the last two pages of a write-off add to the record of the completion page. */
export interface WriteOffAdditions {
  writeOffCode?: string;
  location: ServerRecord;
  customerSignature: string;
  finishSelfCheck: ServerRecord;
  extraRenderData: ServerRecord;
  customerSignSheet: ServerRecord;
  useParts: ServerRecord;
  /** The measured rooms as JSON text, which is sent unchanged. */
  measureInfo?: string;
}

/** The body of the write-off request: flat, with records as JSON text. */
export interface WriteOffBody extends ServerRecord {
  orderNo?: string;
  servicePics?: string;
  writeOffCode?: string;
  location: string;
  customerSignature?: string;
  finishSelfCheck: string;
  extraRenderConf?: string;
  customerSignSheet?: string;
  useParts?: string;
  groundWallMeasureInfo?: string;
  forceWriteOff?: 1;
}

/** Builds the body of the write-off request. `reInstall` is used only by the completion page and never sent. */
export function writeOffBody(handedOver: ServerRecord, page: WriteOffAdditions): WriteOffBody {
  const { reInstall: _, ...stored } = handedOver;
  const body: WriteOffBody = {
    ...stored,
    writeOffCode: page.writeOffCode,
    location: page.location.longitude ? JSON.stringify(page.location) : "",
    finishSelfCheck: JSON.stringify(page.finishSelfCheck),
  };
  if (page.customerSignature) body.customerSignature = page.customerSignature;
  if (!isEmpty(page.extraRenderData)) {
    // The servers expect the replaced serial numbers under this name.
    body.extraRenderConf = JSON.stringify({ "ruzuva-sns": page.extraRenderData });
  }
  if (!isEmpty(page.customerSignSheet)) body.customerSignSheet = JSON.stringify(page.customerSignSheet);
  if (!isEmpty(page.useParts)) body.useParts = JSON.stringify(page.useParts);
  if (page.measureInfo) body.groundWallMeasureInfo = page.measureInfo;
  return body;
}
