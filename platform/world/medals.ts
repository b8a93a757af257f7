import { applicationsOf, type Programme } from "./applications";
import type { Engineer } from "./engineers";

/** What he is to the platform beside his daily work, or wants to become: 0 for what he is not. */
export function medalsOf(engineer: Engineer): Record<string, number> {
  const hasApplied = (programme: Programme) => (applicationsOf(engineer, programme).length ? 1 : 0);
  return {
    projectService: hasApplied("project"),
    depositService: Number(engineer.info.depositAmount) > 0 ? 1 : 0,
    cityService: hasApplied("city"),
    telecomService: hasApplied("telecom"),
  };
}
