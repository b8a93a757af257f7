import type { ServerList } from "../../serverList";
import type { NumberLike } from "../../types";
import type { Flag } from "../common";

/**
 * The answers of the completion form: a list for each field name. If each product was written off separately, its code
 * and "-" precede the name.
 */
type ByField = Record<string, ServerList<string>> | ServerList<string>;

export interface FailedWork {
  installFailedTime?: string;
  reInstallReason?: string;
  reInstallReasonContent?: string;
  imgs?: ServerList<string>;
}

/** What the engineer has recorded about the work. */
export interface OrderWork {
  /** The answers of the completion form: addresses of pictures, or the value of another field. */
  servicePics?: ByField;
  thumbnailServicePics?: ByField;
  /** "1" if each product was written off separately. The servers spell the name like this. */
  multiplePorductWriteOff?: NumberLike;
  customerSignaturePic?: string;
  customerSignatureThumbnailPic?: string;
  /** Why the work could not be finished, by product code, or under `default` for the whole order. */
  failWorkInfo?: Record<string, FailedWork> | never[];

  /** The serial numbers of the lock bodies have been recorded. */
  hasLockInfo?: Flag;
  /** The repair report that the brand Gongniu requires has been recorded. */
  hasGongniuRepairInfo?: Flag;

  /** Whether the picture of the finished work has not been shared yet. */
  firstInstallShare?: Flag;
  /** Number of orders that the engineer has written off, including this one. */
  hasWriteOffCount?: NumberLike;
}
