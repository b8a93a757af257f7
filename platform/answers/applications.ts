/*
 * Answers applications of engineers for project work and for service in a city. Both kinds go
 * through the same world module, which checks, stores and reports them; the handlers fill in
 * missing fields and shape the answers.
 */
import * as catalogue from "@/apis/catalogue";
import { answer, WithMessage } from "../answer";
import * as applications from "../world/applications";

export default [
  answer(catalogue.projectsServiceConfigApi, () => ({
    productTypeConfig: applications.PROJECT_CATEGORIES,
  })),
  answer(catalogue.applyProjectsServiceApi, ({ world, engineer, body }) => {
    // Defaults replace only undefined fields, so a sent empty text stays empty.
    const { serviceTypes, areas = "", teamNum = "", projectsInfo = "[]" } = body;
    // The endpoint has two uses: without service types it only asks whether the engineer may
    // apply, and returns before an application is made.
    if (!serviceTypes) return applications.checkMayApply(engineer, "project");
    applications.applyForProjects(world, engineer, { serviceTypes, areas, teamNum, projectsInfo });
  }),
  answer(catalogue.projectServiceHistoryApi, ({ engineer }) => ({
    history: applications.applicationsOf(engineer, "project"),
    depositAmount: engineer.info.depositAmount,
  })),

  answer(catalogue.getRecruitServiceInfo, ({ engineer }) => applications.cityTasks(engineer)),
  answer(
    catalogue.applyRecruitService,
    ({ world, engineer, body }) => new WithMessage(applications.applyForCity(world, engineer, body), {}),
  ),
  answer(catalogue.getCityServiceApplyResult, ({ world, engineer }) =>
    applications.cityResult(world, engineer),
  ),
];
