import type { ServerList } from "../../serverList";
import type { NumberLike } from "../../types";
import type { Flag } from "../common";

/** Lists by field name, with the product code and "-" before it where products were written off one by one. */
type ByField = Record<string, ServerList<string>> | ServerList<string>;

export interface FailedWork {
  installFailedTime?: string;
  reInstallReason?: string;
  reInstallReasonContent?: string;
  imgs?: ServerList<string>;
}

/** What the engineer has recorded of the work. */
export interface OrderWork {
  /** Picture addresses, and for other fields the value alone. */
  servicePics?: ByField;
  thumbnailServicePics?: ByField;
  /** "1": written off product by product; the servers spell it so. */
  multiplePorductWriteOff?: NumberLike;
  customerSignaturePic?: string;
  customerSignatureThumbnailPic?: string;
  /** By product code, or `default` for the whole order. */
  failWorkInfo?: Record<string, FailedWork> | never[];

  /** The lock bodies have been recorded, and the repair report of the brand that wants its own. */
  hasLockInfo?: Flag;
  hasGongniuRepairInfo?: Flag;

  /** The finished work has not been shared yet. */
  firstInstallShare?: Flag;
  /** How many orders the engineer had written off with this one. */
  hasWriteOffCount?: NumberLike;
}
