/** The application for project work. Its steps keep what they ask in one draft, in the store and on the phone. */
import { $apis } from "@/apis";
import type { ProjectsApplication } from "@/apis/catalogue";
import type { NameByCode } from "@/apis/records/common";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { useSubmit, type Attempt } from "@/common/submit";
import { getObject, goOtherPage, whenPageMayOpen } from "@/common/utils";
import { $store } from "@/store";

/** A project that the applicant has finished, to show what he can do. */
export interface ProjectCase {
  /** The app's own; never sent. */
  id: number;
  name: string;
  finishedTime: string;
  address: string;
  startDate: string;
  endDate: string;
  count: string;
  teamSize: string;
  description: string;
  /** Full addresses. */
  pics: string[];
}

interface ApplicationDraft {
  /** Keys of the installation categories, in the order of choice. */
  cate?: string[];
  /** "province|city|district". */
  areas?: string[];
  teamNum?: string;
  projectsInfo?: ProjectCase[];
  /** Prices by category. */
  serviceTypes?: Record<string, string>;
  /** A hand-in whose end the app has not lived to see, and whose it is: the draft itself stays for whoever signs in. */
  onTheWay?: Attempt<[ProjectsApplication], string[]> & { engineer: NumberLike };
}

export const draft = (): ApplicationDraft => $store.state.projectSubmitInfo;
export const keep = (answers: ApplicationDraft) => $store.commit("SET_PROJECTSUBMITINFO", answers);

export const categoryNames = (): NameByCode => $store.state.projectServiceConfig.productTypeConfig ?? {};

/** Without those that are no longer offered. */
export const chosenCategories = () => (draft().cate ?? []).filter((key) => categoryNames()[key]);

export const projectCases = () => draft().projectsInfo ?? [];

/** What is sent: prices of the chosen categories alone, cases without their ids, photos by their keys. */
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

/** Hands the application in; what became of one that the app's end has cut off is cleared up at once. */
export function useHandIn() {
  const { submit } = useSubmit({
    loading: "提交申请中",
    send: (application: ProjectsApplication) => $apis.applyProjectsServiceApi(application),
    known: applicationTimes,
    wasReceived: async (_, known) =>
      known && (await applicationTimes()).some((time) => !known.includes(time)),
    journal: {
      async read() {
        const { onTheWay } = draft();
        return String(onTheWay?.engineer) === String($store.state.keptFor) ? onTheWay : undefined;
      },
      write: (attempt) => keep({ onTheWay: attempt && { ...attempt, engineer: $store.state.keptFor } }),
    },
    done: "申请已提交",
    after: () => $store.commit("CLEAR_PROJECTSUBMITINFO"),
    next: () =>
      whenPageMayOpen(() => goOtherPage({ path: "projectApplyState", query: { status: "success" } })),
  });
  return submit;
}
