import { getLinkToMh5, onClickBannerSkip } from "./utils";

/** Opens the web page that explains what each level of an engineer brings. */
export const seeRights = () =>
  onClickBannerSkip({
    link: getLinkToMh5({ page: "interestsDesc" }),
    query: { title: "综合权益", hasTitle: true },
  });
