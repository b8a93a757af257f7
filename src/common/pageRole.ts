// The servers know one role for each account and answer all requests in that role, also those of other phones. So a page
// that needs a role only borrows it:
// - `usePageRole` notes what a page needs. The uppermost page with a need decides.
// - Requests wait in `roleSettled` until the servers work in that role. Only engineers with several roles ever wait.
// - Once no open page needs a role, the former one returns. If that fails, requests go on in the borrowed one.
import { watch } from "vue";
import { $apis } from "@/apis";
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

/** What an open page needs. */
interface Need {
  /** Undefined until the servers have said in which role they work: the page then keeps that one. */
  role?: AppRole;
  /** Why the servers refused the role, which the engineer no longer has. The page then works in that of the page below. */
  refusal?: unknown;
}

/** The needs of the open pages, by the `place` of the page. */
const needs = new Map<number, Need>();

/** The need for which the servers' role was checked last. Other needs wait for a check: another phone may switch the role. */
let met: Need | undefined;

/** Set while a role is borrowed, and stored, so that the former one also returns after an app restart. */
interface Loan {
  engineer?: NumberLike;
  /** The former role, followed by the borrowed ones. */
  roles: AppRole[];
}
const LOAN = "borrowedRoles";
let loan = storage.get<Loan>(LOAN) || undefined;
function setLoan(next?: Loan) {
  loan = next;
  storage.set(LOAN, next);
}

/** If the servers can't return the former role, the app works on in the borrowed one and asks again after this time. */
const RETRY_MS = 10_000;
let failedAt = 0;

const openPages = () => getCurrentPages() as PageEntry[];

/** The pages with which the app starts, unless the system has ended it: then the page that was on top opens again. */
const FIRST_PAGES = /^pages\/(index|tabBar)\//;
/** Whether a role was borrowed when the app was last closed, until the first page opens. */
let wasBorrowing = loan !== undefined;

/** Returns the need that decides the role: that of the uppermost page with one. */
function currentNeed(): Need | undefined {
  const pages = openPages();
  const [first] = pages;
  if (wasBorrowing && first) {
    wasBorrowing = false;
    // A page that has opened again may need the role that a page below it had borrowed, so it keeps that role.
    if (!FIRST_PAGES.test(first.route) && !needs.has(first.place)) needs.set(first.place, {});
  }
  return pages
    .flatMap(({ place }) => needs.get(place) ?? [])
    .filter(({ refusal }) => !refusal)
    .at(-1);
}

function isSettled(): boolean {
  const { token, appCommonConfig } = $store.state;
  if (!token) return true;
  const need = currentNeed();
  // `Math.abs`, because `failedAt` is in the future if the phone's clock has been set back since.
  if (!need) return !loan || Math.abs(Date.now() - failedAt) < RETRY_MS;
  const { appRole, roleList } = appCommonConfig.userInfo ?? {};
  const isAsKnown = !appRole || !need.role || need.role === appRole;
  return isAsKnown && (need === met || listOf(roleList).length === 1);
}

/** Puts the role into the user record, before that is reloaded: the next answers are already for this role. */
function showRole(appRole?: AppRole) {
  const { userInfo } = $store.state.appCommonConfig;
  if (userInfo && userInfo.appRole !== appRole)
    $store.commit("SET_APPCOMMONCONFIG_ADD", { userInfo: { ...userInfo, appRole } });
}

/** Loads what else the user record says in another role, such as whether its outlet is on vacation. */
const reloadUser = () => void $store.dispatch("getAppCommonConfig").catch(reportProgramError);

/** Notes that the servers now work in the role that `need` asks for, or in the former one. */
function noteSettled(need?: Need, role?: AppRole) {
  met = need;
  if (!need) setLoan();
  showRole(role);
}

/** Returns the former role. Tries it twice, because the app then works on without it for a while. */
const restore = (role: AppRole) => $apis.restoreAppRole({ role }).catch(() => $apis.restoreAppRole({ role }));

/** Switches to the role that the page on the screen needs, or back to the former one. */
async function settle() {
  const { id, appRole: now, roleList } = (await $apis.getAppCommonConfigV2Api()).data.userInfo ?? {};
  const need = currentNeed();
  // An account without a role can't switch it.
  if (!now) return noteSettled(need);

  // Any other role was chosen on another phone, or belongs to another account.
  const roles = loan?.engineer === id && loan?.roles.includes(now) ? loan.roles : [now];
  const has = (role: AppRole) => listOf(roleList).some(({ roleType }) => roleType === role);
  const role = need ? (need.role ??= now) : (roles.find(has) ?? now);
  if (role === now) return noteSettled(need, role);

  if (need) setLoan({ engineer: id, roles: [...roles, role] });
  try {
    await (need ? $apis.changeAppRole({ role }) : restore(role));
    noteSettled(need, role);
  } catch (failure) {
    if (need && (!wasRefused(failure) || has(role))) throw failure;
    if (need) need.refusal = failure;
    else failedAt = Date.now();
    showRole(now);
  }
  reloadUser();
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

/**
 * Keeps a role for the calling component's page and those above it until the page closes: the given one, otherwise the
 * present one. Call the returned function before the page loads or sends something for a team: it takes the role again if it
 * was switched on another phone, and rejects if the engineer no longer has it or if a page above needs another one.
 */
export function usePageRole(role?: AppRole): () => Promise<void> {
  const page = usePage();
  const { place } = page;
  const need: Need = { role: role ?? currentNeed()?.role };
  needs.set(place, need);
  onUnload(() => {
    needs.delete(place);
    // The page below is shown next. It stores and shows its answers under the role in the user record.
    const former = currentNeed()?.role ?? loan?.roles[0];
    if (former) showRole(former);
    // The page below may send nothing that would return the role.
    roleSettled().catch(reportProgramError);
  });
  return async () => {
    need.refusal = undefined;
    met = undefined;
    await roleSettled();
    if (need.refusal) throw need.refusal;
    const { appRole } = $store.state.appCommonConfig.userInfo ?? {};
    if (appRole && need.role && need.role !== appRole && !page.closed)
      throw asReported({ msg: "身份已切换，请返回后重试" });
  };
}

/** Call this when the engineer has chosen a role by hand. It stays, but pages below get back the role that they keep. */
export function noteChosenRole(role: AppRole) {
  setLoan();
  const page = openPages().at(-1);
  if (page && currentNeed()) needs.set(page.place, (met = { role }));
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
