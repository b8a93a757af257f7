// The record of the finished work on an order's page, taken from the last submitted form.
import type { AnotherVisit, SavedAnswers } from "@/apis/catalogue";
import type { FailedWork, OrderWork } from "@/apis/records/order";
import { appPicture, EXAMPLE_PICTURE } from "../pictures";
import { fileUrl } from "../storage";
import { timeText } from "../times";
import { completionOf, withAddresses } from "./completion";
import type { OwnOrder } from "./moves";

type Visits = Record<string, AnotherVisit & { serviceStatus?: string }>;

/** The form of orders that were completed before a world began. */
export const SAMPLE_FORM = {
  servicePics: JSON.stringify({
    before: [EXAMPLE_PICTURE],
    after: [appPicture("example.svg"), EXAMPLE_PICTURE],
    sn: ["QV20260418000731"],
  }),
};

function failures({ job }: OwnOrder, visits: Visits, fileAddress: (key: string) => string) {
  const at = job.log.findLast(({ what }) => what.startsWith("需再次上门"))?.at;
  const unfinished = Object.entries(visits).filter(([, { serviceStatus }]) => serviceStatus !== "1");
  return unfinished.map(([code, visit]): [string, FailedWork] => [
    code,
    {
      installFailedTime: at && timeText(at),
      reInstallReason: visit.reInstallReason,
      reInstallReasonContent: visit.reInstallReasonContent,
      imgs: visit.reInstallPics.split(",").filter(Boolean).map(fileAddress),
    },
  ]);
}

/** Returns the record of the work. It is empty until a form was submitted. */
export function workRecordOf(order: OwnOrder, origin: string): OrderWork {
  const { handedIn } = completionOf(order);
  if (!handedIn) return {};
  const fileAddress = (key: string) => fileUrl(origin, key);
  const answers = JSON.parse(handedIn.servicePics || "{}") as SavedAnswers;
  const servicePics = withAddresses(answers, fileAddress);
  const failed = failures(order, JSON.parse(handedIn.reInstall || "{}") as Visits, fileAddress);
  const signature = handedIn.customerSignature && fileAddress(handedIn.customerSignature);
  return {
    servicePics,
    thumbnailServicePics: servicePics,
    multiplePorductWriteOff: order.products.length > 1 ? "1" : "0",
    customerSignaturePic: signature,
    customerSignatureThumbnailPic: signature,
    // Like the real servers, send an empty map as a list.
    failWorkInfo: failed.length ? Object.fromEntries(failed) : [],
  };
}
