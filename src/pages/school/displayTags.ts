import { listOf, type ServerList } from "@/apis/serverList";

export interface DisplayTag {
  name: string;
  /** Names its class. */
  color: string;
}

/** A notice's tags in the colours under which the back office lists them; one listed twice shows twice. */
export const displayTags = (tags: string | undefined, namesByColor: Record<string, ServerList<string>>) =>
  (tags || "")
    .split(", ")
    .flatMap((name) =>
      Object.entries(namesByColor).flatMap(([color, names]): DisplayTag[] =>
        listOf(names).includes(name) ? [{ name, color }] : [],
      ),
    );
