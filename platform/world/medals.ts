import type { Engineer } from "./engineers";

/** What he is to the platform beside his daily work: 0 for what he is not. */
export const medalsOf = ({ id, info }: Engineer): Record<string, number> => ({
  projectService: id === 10001 ? 1 : 0,
  depositService: Number(info.depositAmount) > 0 ? 1 : 0,
  cityService: info.appRole === "service" ? 1 : 0,
  telecomService: 0,
});
