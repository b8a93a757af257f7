import { expect, test, vi } from "vitest";
import { isReadUnreported, reportRead } from "./readReports";

const fake = vi.hoisted(() => ({ report: vi.fn<(course: { id: string }) => Promise<unknown>>() }));
vi.mock("@/apis", () => ({ $apis: { courseReadApi: fake.report } }));

test("only the course whose report was refused counts as not read", async () => {
  const refusal = { success: false, msg: "课程已下架" };
  fake.report.mockImplementation(async ({ id }) => {
    if (id === "removed") throw refusal;
  });
  const [removed, read] = await Promise.allSettled([reportRead("removed"), reportRead("read")]);
  expect([removed, read]).toMatchObject([{ reason: refusal }, { status: "fulfilled" }]);
  expect(isReadUnreported("removed")).toBe(false);

  fake.report.mockResolvedValue({});
  await expect(reportRead("removed")).resolves.toBeUndefined();
});
