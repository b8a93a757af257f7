// The application for project work. Its steps save their answers in one draft, in the store and on the
// phone.
import { $apis } from "@/apis";
import type { ProjectsApplication } from "@/apis/catalogue";
import type { NameByCode } from "@/apis/records/common";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { useSubmit, type Attempt } from "@/common/submit";
import { getObject, goOtherPage, whenPageMayOpen } from "@/common/utils";
import { $store } from "@/store";

/** A finished project that the applicant presents. */
export interface ProjectCase {
  /** Exists only in the app and is never sent. */
  id: number;
  name: string;
  finishedTime: string;
  address: string;
  startDate: string;
  endDate: string;
  count: string;
  teamSize: string;
  description: string;
  /** Addresses of the photos. Only their storage keys are sent. */
  pics: string[];
}

interface ApplicationDraft {
  /** Keys of the installation categories, in the order in which they were chosen. */
  cate?: string[];
  /** The areas that the team serves, each in the form "province|city|district". */
  areas?: string[];
  teamNum?: string;
  projectsInfo?: ProjectCase[];
  /** The team's prices, by the key of the installation category. */
  serviceTypes?: Record<string, string>;
  /**
   * An application whose answer has not arrived yet, with the engineer who sent it. The draft stays on the
   * phone when another engineer signs in, who must not take over this attempt.
   */
  onTheWay?: Attempt<[ProjectsApplication], string[]> & { engineer: NumberLike };
}

export const draft = (): ApplicationDraft => $store.state.projectSubmitInfo;
export const saveDraft = (answers: ApplicationDraft) => $store.commit("SET_PROJECTSUBMITINFO", answers);

export const categoryNames = (): NameByCode => $store.state.projectServiceConfig.productTypeConfig ?? {};

/** Returns the keys of the chosen categories, without those that are no longer offered. */
export const chosenCategories = () => (draft().cate ?? []).filter((key) => categoryNames()[key]);

export const projectCases = () => draft().projectsInfo ?? [];

/**
 * Returns the application to send: prices of the chosen categories only, projects without their ids, photos
 * by their keys.
 */
export const applicationOf = (
  { areas = [], teamNum = "", projectsInfo = [], serviceTypes = {} }: ApplicationDraft,
  categories: string[],
): ProjectsApplication => ({
  serviceTypes: JSON.stringify(Object.fromEntries(categories.map((key) => [key, serviceTypes[key]]))),
  areas: JSON.stringify(areas),
  teamNum,
  projectsInfo: JSON.stringify(
    projectsInfo.map(({ id: _, ...project }) => ({ ...project, pics: project.pics.map(getObject) })),
  ),
});

const applicationTimes = async () =>
  listOf((await $apis.projectServiceHistoryApi()).data?.history).map(({ time }) => time);

/**
 * Returns the function that submits the application. Also finds out what became of an earlier application
 * that was interrupted when the app was closed.
 */
export function useProjectApplication() {
  const { submit } = useSubmit({
    loading: "提交申请中",
    send: (application: ProjectsApplication) => $apis.applyProjectsServiceApi(application),
    known: applicationTimes,
    wasReceived: async (_, known) => (await applicationTimes()).some((time) => !known.includes(time)),
    journal: {
      async read() {
        const { onTheWay } = draft();
        return String(onTheWay?.engineer) === String($store.state.keptFor) ? onTheWay : undefined;
      },
      write: (attempt) => saveDraft({ onTheWay: attempt && { ...attempt, engineer: $store.state.keptFor } }),
    },
    done: "申请已提交",
    after: () => $store.commit("CLEAR_PROJECTSUBMITINFO"),
    next: () =>
      whenPageMayOpen(() => goOtherPage({ path: "projectApplyState", query: { status: "success" } })),
  });
  return submit;
}
