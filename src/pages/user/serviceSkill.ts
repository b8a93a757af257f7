import type { OrderCategoryConfig } from "@/apis/catalogue/serviceProfile";
import { listOf, type ServerList } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";

/** Ids of the chosen skills, by kind of order. A kind without skills is left out. */
export type SkillsByType = Record<string, NumberLike[]>;
/** Chosen skills by category. */
export type Skills = Record<string, SkillsByType>;

/** Returns the skills that a category offers, the longest names first. */
export const skillsOffered = ({ subCategoryList }: Partial<OrderCategoryConfig>, category: string) =>
  listOf(listOf(subCategoryList).find(({ label }) => Number(label) === Number(category))?.val).toSorted(
    (one, other) => other.val.length - one.val.length,
  );

function recordIn(text?: string): Record<string, Record<string, ServerList<NumberLike>> | null> {
  try {
    const record = JSON.parse(text || "{}");
    return Array.isArray(record) ? {} : record;
  } catch {
    return {};
  }
}

/** Returns the saved skills of these categories. Skills in other categories are dropped. */
export function savedSkills(categories: string[], saved?: string): Skills {
  const record = recordIn(saved);
  const ofCategory = (category: string) =>
    Object.entries(record[category] ?? {}).map(([type, ids]) => [type, listOf(ids)]);
  return Object.fromEntries(
    categories.map((category) => [category, Object.fromEntries(ofCategory(category))]),
  );
}

export const isChosen = (skills: SkillsByType, type: NumberLike, id: NumberLike) =>
  Boolean(skills[type]?.some((one) => String(one) === String(id)));

/** Returns the skills for which `isWanted` is true, by kind of order. */
export function chosenSkills(
  types: NumberLike[],
  offered: { label: NumberLike }[],
  isWanted: (type: NumberLike, id: NumberLike) => boolean,
): SkillsByType {
  const wanted = types.map((type) => {
    const ids = offered.map(({ label }) => label).filter((id) => isWanted(type, id));
    return [String(type), ids] as const;
  });
  return Object.fromEntries(wanted.filter(([, ids]) => ids.length));
}

/** Returns the first category that offers skills, but in which none is chosen yet. */
export const categoryWithoutSkills = (skills: Skills, config: Partial<OrderCategoryConfig>) =>
  Object.keys(skills)
    .toSorted((one, other) => Number(one) - Number(other))
    .find((category) => !Object.keys(skills[category]).length && skillsOffered(config, category).length);
