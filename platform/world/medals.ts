import { applicationsOf, type Programme } from "./applications";
import type { Engineer } from "./engineers";

/** Returns an engineer's special roles on the platform: 1 if they have or have applied for one, otherwise 0. */
export function medalsOf(engineer: Engineer): Record<string, number> {
  const hasApplied = (programme: Programme) => (applicationsOf(engineer, programme).length ? 1 : 0);
  return {
    projectService: hasApplied("project"),
    depositService: Number(engineer.info.depositAmount) > 0 ? 1 : 0,
    cityService: hasApplied("city"),
    telecomService: hasApplied("telecom"),
  };
}
