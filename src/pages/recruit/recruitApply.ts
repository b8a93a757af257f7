/** The place of the application's draft. The page of its areas has the same draft, because a link could name any areas. */
export const PLACE = "recruitApply";

export const newApplication = () => ({
  /** The districts that the engineer has chosen. Until there are any, the stored ones count. */
  serviceAreas: [] as string[],
  /** The price that the engineer has entered. Until there is one, the stored price counts. */
  lockInstallPrice: undefined as string | undefined,
});
