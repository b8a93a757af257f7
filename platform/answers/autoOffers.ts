/*
 * Reads, saves and closes an engineer's automatic offers, which are kept per category. A category
 * may arrive as text, so two handlers convert it with `Number`, while `saveAutoOffers` gets the
 * whole body as sent.
 */
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { autoOfferCategories, autoOfferConfig, closeAutoOffers, saveAutoOffers } from "../world/autoOffers";

export default [
  answer(catalogue.queryAutoOfferFlagApi, ({ engineer }) => autoOfferCategories(engineer)),
  answer(catalogue.queryAutoOfferConfigDetailApi, ({ world, engineer, body }) =>
    autoOfferConfig(world, engineer, Number(body.category)),
  ),
  answer(catalogue.submitAutoOfferConfigApi, ({ world, engineer, body }) =>
    saveAutoOffers(world, engineer, body),
  ),
  answer(catalogue.closeAutoOfferConfigApi, ({ engineer, body }) =>
    closeAutoOffers(engineer, Number(body.category)),
  ),
];
