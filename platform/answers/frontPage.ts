// Content of the home tab, published by the back office.
import * as catalogue from "@/apis/catalogue";
import { answer, answerWithoutSignIn } from "../answer";
import { campaignsIn } from "../world/campaignHub";
import { configuration } from "../world/configuration";
import { frontPage } from "../world/frontPage";
import { appPicture } from "../world/pictures";

/**
 * Notices, banners and entries need no sign-in, unlike the campaign calls. The switches in shows
 * empty a section without removing its content.
 */
export default [
  answerWithoutSignIn(catalogue.getIndexNoticesApi, ({ world }) => {
    const { notices, shows } = frontPage(world);
    return { list: shows.notices ? notices : [] };
  }),
  answerWithoutSignIn(catalogue.getBannerListApi, ({ world, origin, body: { keyword } }) => {
    const { banners, themes, shows } = frontPage(world);
    // Passes a missing file through, so no address is built for an absent picture.
    const picture = (file?: string) => file && appPicture(file, origin);
    // A keyword selects the banners of that theme. An unknown one gives an empty list and does not
    // fall back to the general banners.
    return shows.banners
      ? (keyword ? (themes[keyword] ?? []) : banners).map(({ home, message, user, ...target }) => ({
          ...target,
          home: picture(home),
          message: picture(message),
          user: picture(user),
        }))
      : [];
  }),
  answerWithoutSignIn(catalogue.appEntryConfigApi, ({ world, origin, body }) => {
    const { shortcuts, shows } = frontPage(world);
    // Type 1, as number or text, wraps the shortcuts in a single group, which stays even when they
    // are switched off. Other types come from the configuration, and an unknown type gives no
    // groups.
    const groups =
      Number(body.type) === 1
        ? [{ sub_type: 1, children: shows.shortcuts ? shortcuts : [] }]
        : (configuration(world).entries[body.type] ?? []);
    // Groups and entries are copied, so the stored file names are not overwritten with addresses.
    return groups.map((group) => ({
      ...group,
      children: group.children.map((entry) => ({ ...entry, pic: appPicture(entry.pic, origin) })),
    }));
  }),
  answer(catalogue.getAppIndexActivityApi, ({ world, origin }) => {
    const { campaign, shows } = frontPage(world);
    // When switched off, the reply has no activity field at all.
    return shows.campaign ? { activity: { ...campaign, imgUrl: appPicture(campaign.imgUrl, origin) } } : {};
  }),
  answer(catalogue.activityIntegrationListApi, ({ world, origin }) =>
    campaignsIn(world).map(({ image, ...campaign }) => ({
      ...campaign,
      image: image && appPicture(image, origin),
    })),
  ),
  answer(catalogue.getActivityValidApi, ({ world }) => frontPage(world).running),
];
