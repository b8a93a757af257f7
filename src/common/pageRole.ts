// The servers know one role for each account and answer all requests in that role, also those of other phones. So a page
// that needs a role only borrows it: when the page closes, the former role returns, and the requests of the page below
// wait for that.
import { watch } from "vue";
import { $apis } from "@/apis";
import { changeAppRole, getAppCommonConfigV2Api } from "@/apis/catalogue";
import { failureText, wasRefused } from "@/apis/failureText";
import { asReported } from "@/apis/reportedFailure";
import type { AppRole } from "@/apis/records/user";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import {
  getCurrentPages,
  onUnload,
  reportProgramError,
  storage,
  useIsCurrentPage,
  usePage,
  type PageEntry,
} from "@/kit";
import { $store } from "@/store";

/** A role that an open page keeps. */
interface Hold {
  /** Undefined until the servers have said in which role they work. */
  role?: AppRole;
  /** Whether the servers were asked for their role, which may have been switched on another phone. */
  isChecked?: boolean;
  /** Why the servers refused the role, which the engineer no longer has. The page then works in that of the page below. */
  refusal?: unknown;
}

/** What is stored while a role is borrowed, so that the former one also returns after an app restart. */
interface Loan {
  engineer?: NumberLike;
  former: AppRole;
  borrowed: AppRole[];
}
const LOAN = "borrowedRole";

/** By the `place` of their page. */
const holds = new Map<number, Hold>();

const openPages = () => getCurrentPages() as PageEntry[];
const readLoan = () => storage.get<Loan>(LOAN) || undefined;

/** The pages with which the app starts, unless the system has ended it: then the page that was on top opens again. */
const FIRST_PAGES = /^pages\/(index|tabBar)\//;

let isStarted = false;

/** A page that opens again may need the role that a page below it had borrowed, so it keeps that role until it closes. */
function holdForReopenedPage() {
  const [page] = openPages();
  if (isStarted || !page) return;
  isStarted = true;
  if (readLoan() && !FIRST_PAGES.test(page.route) && !holds.has(page.place)) holds.set(page.place, {});
}

/** Returns the hold that decides the role: that of the uppermost page with one. */
function currentHold(): Hold | undefined {
  return openPages()
    .flatMap(({ place }) => holds.get(place) ?? [])
    .filter(({ refusal }) => !refusal)
    .at(-1);
}

/** After the servers have refused the former role, the app waits this long before it asks for it again. */
const REFUSED_MS = 10_000;
let refusedUntil = 0;

function isSettled(): boolean {
  const { token, appCommonConfig } = $store.state;
  if (!token) return true;
  holdForReopenedPage();
  const hold = currentHold();
  if (!hold) return !readLoan() || Date.now() < refusedUntil;
  const { appRole, roleList } = appCommonConfig.userInfo ?? {};
  const isAsKnown = !appRole || (hold.role ?? appRole) === appRole;
  return isAsKnown && (hold.isChecked || listOf(roleList).length === 1);
}

/** Puts the role into the user record, before that is reloaded: the next answers are already for this role. */
function showRole(appRole: AppRole) {
  const { userInfo } = $store.state.appCommonConfig;
  if (userInfo && userInfo.appRole !== appRole)
    $store.commit("SET_APPCOMMONCONFIG_ADD", { userInfo: { ...userInfo, appRole } });
}

/** Loads what else the user record says in another role, such as whether its outlet is on vacation. */
const reloadUser = () => void $store.dispatch("getAppCommonConfig").catch(reportProgramError);

async function settle() {
  const { userInfo } = (await $apis.getAppCommonConfigV2Api()).data;
  const hold = currentHold();
  const now = userInfo?.appRole;
  // An account without a role can't switch it.
  if (!now)
    return hold ? void Object.assign(hold, { role: undefined, isChecked: true }) : storage.remove(LOAN);

  const loan = readLoan();
  // Any other role was chosen on another phone, or belongs to another account.
  const isLent = loan?.engineer === userInfo.id && [loan?.former, ...(loan?.borrowed ?? [])].includes(now);
  const { former, borrowed } = loan && isLent ? loan : { former: now, borrowed: [] };
  const has = (role: AppRole) => listOf(userInfo.roleList).some(({ roleType }) => roleType === role);
  const role = hold ? (hold.role ??= now) : has(former) ? former : now;

  if (role !== now) {
    if (hold) storage.set(LOAN, { engineer: userInfo.id, former, borrowed: [...borrowed, role] });
    try {
      await $apis.changeAppRole({ role });
      reloadUser();
    } catch (failure) {
      if (!wasRefused(failure) || (hold && has(role))) throw failure;
      if (hold) {
        hold.refusal = failure;
        storage.set(LOAN, loan);
      } else refusedUntil = Date.now() + REFUSED_MS;
      return showRole(now);
    }
  }
  if (hold) hold.isChecked = true;
  else storage.remove(LOAN);
  showRole(role);
}

let settling: Promise<void> | undefined;

/**
 * Resolves once the servers work in the role that the page on the screen needs. Rejects if they can't switch to it now: a
 * request would then get the answer for another role.
 */
export async function roleSettled() {
  while (!isSettled()) {
    settling ??= settle().finally(() => (settling = undefined));
    try {
      await settling;
    } catch (failure) {
      // The servers have refused the role, not the request that waits for it.
      throw wasRefused(failure) ? asReported({ msg: failureText(failure) }) : failure;
    }
  }
}

/** Returns whether the servers' answer depends on the role. */
export const dependsOnRole = (path: string) =>
  !path.startsWith("/goApi/") && ![changeAppRole.path, getAppCommonConfigV2Api.path].includes(path);

/**
 * Keeps a role for the calling component's page and those above it until the page closes: the given one, otherwise the
 * present one. Call the returned function before the page loads or sends something for a team: it takes the role again if it
 * was switched on another phone, and rejects if the engineer no longer has it.
 */
export function usePageRole(role?: AppRole): () => Promise<void> {
  const { place } = usePage();
  const hold: Hold = { role: role ?? currentHold()?.role };
  holds.set(place, hold);
  onUnload(() => {
    holds.delete(place);
    const below = currentHold();
    if (below && below.role !== hold.role) below.isChecked = false;
    // The page below is shown next. It stores and shows its answers under the role in the user record.
    const former = below?.role ?? readLoan()?.former;
    if (former) showRole(former);
    // Once more after a lost answer: the page below may send nothing that would ask again.
    roleSettled().catch(roleSettled).catch(reportProgramError);
  });
  return async () => {
    Object.assign(hold, { isChecked: false, refusal: undefined });
    await roleSettled();
    if (hold.refusal) throw hold.refusal;
  };
}

/** Call this when the engineer has chosen a role by hand. It stays, but pages below get back the role that they keep. */
export function noteChosenRole(role: AppRole) {
  storage.remove(LOAN);
  const page = openPages().at(-1);
  if (page && currentHold()) holds.set(page.place, { role, isChecked: true });
  showRole(role);
  reloadUser();
}

/**
 * Runs `action` when the calling component's page is on the screen in another role than before. A role that only a page above
 * needs doesn't count: the page stays as the engineer has left it.
 */
export function onRoleChange(action: () => unknown) {
  const isCurrentPage = useIsCurrentPage();
  const user = () => $store.state.appCommonConfig.userInfo;
  let shown = user()?.appRole;
  watch([user, isCurrentPage], ([record, isCurrent]) => {
    const role = record?.appRole;
    if (!role || role === shown || !isCurrent || !isSettled()) return;
    const isFirst = !shown;
    shown = role;
    if (!isFirst) action();
  });
}
