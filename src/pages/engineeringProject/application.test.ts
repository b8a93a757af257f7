import { expect, test } from "vitest";
import { applicationOf } from "./application";

test("sends only prices of categories that are still chosen, and photos by their keys", () => {
  const project = { name: "江南酒店", pics: ["https://files.example.com/userImage/a b.jpg?size=small"] };
  const { serviceTypes, projectsInfo } = applicationOf(
    { serviceTypes: { 1: "80", 3: "60" }, projectsInfo: [{ id: 7, ...project } as never] },
    ["3"],
  );
  expect(JSON.parse(serviceTypes)).toEqual({ 3: "60" });
  expect(JSON.parse(projectsInfo)).toEqual([{ ...project, pics: ["userImage/a b.jpg"] }]);
});
