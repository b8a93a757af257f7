import type { NewH5PageEntry } from "@/apis/catalogue/configuration";

/**
 * Pages with a web version, by page file name, until the servers send their own list. Both web versions are disabled.
 */
export const NEW_H5_PAGE_MAP: Readonly<Record<string, NewH5PageEntry>> = {
  offerOrderDetail: { mh5Page: "offerOrderDetail", link: "", isOpen: false },
  orderOfferPage: { mh5Page: "orderOfferPage", link: "", isOpen: false },
};
