import { expect, it, vi } from "vitest";

vi.mock("./pages/common/PageOpening.vue", () => ({ default: {} }));
vi.mock("./pages/common/Unwritten.vue", () => ({ default: {} }));

it.each([
  ["engineers", "https://api.example.com", false],
  ["developers at their own servers", "https://dev-api.example.com", true],
  ["the local platform", "", true],
])("a build for %s (%s) contains the developers' pages: %s", async (_, host, has) => {
  vi.stubEnv("DEV", false);
  vi.stubEnv("APP_API_HOST", host);
  vi.stubEnv("APP_DEVELOPMENT_HOSTS", "dev-api");
  vi.resetModules();
  const { pageSetup } = await import("./pageSetup");
  expect(pageSetup.pages.some(({ path }) => path.startsWith("pages/test/"))).toBe(has);
  vi.unstubAllEnvs();
});
