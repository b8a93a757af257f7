import { $apis } from "@/apis";
import { nextPaint, fetchPictures, pageCode } from "@/kit";
import { tabs } from "@/pages";
import { $store } from "@/store";
import { entranceTiles } from "./components/entranceTiles";

/** What home shows first is fetched while the start still waits for the servers. */

/** Its code and pictures, as soon as the start's own screen stands. */
export async function fetchHomeAhead() {
  await nextPaint();
  Promise.resolve(pageCode("pages/tabBar/home/home")).catch(() => {});
  const [home, ...others] = tabs;
  fetchPictures([
    ...entranceTiles.map(({ bg }) => bg),
    ...(home ? [home.selectedIcon] : []),
    ...others.map(({ icon }) => icon),
  ]);
}

const askForCounts = async () => (await $apis.indexOrderStatisticsApi()).data;

/** An answer that the start has asked for is new for so long. */
const NEW_FOR_MS = 10_000;
let ahead: { answer: ReturnType<typeof askForCounts>; token: string; at: number } | undefined;

export function countOrdersAhead() {
  ahead = { answer: askForCounts(), token: $store.state.token, at: Date.now() };
  ahead.answer.catch(() => {});
}

/** How much waits for the engineer. Only the first one to ask gets what the start has asked for. */
export function countOrders() {
  const asked = ahead;
  ahead = undefined;
  const isStillTrue = asked?.token === $store.state.token && Date.now() - asked.at < NEW_FOR_MS;
  return isStillTrue ? asked.answer.catch(askForCounts) : askForCounts();
}
