import { getLinkToMh5, onClickBannerSkip } from "./utils";

/** Opens the web page that explains the benefits of each engineer level. */
export const seeRights = () =>
  onClickBannerSkip({
    link: getLinkToMh5({ page: "interestsDesc" }),
    query: { title: "综合权益", hasTitle: true },
  });
