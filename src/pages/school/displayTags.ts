import { listOf, type ServerList } from "@/apis/serverList";

export interface DisplayTag {
  name: string;
  /** Name of the tag's CSS class. */
  color: string;
}

/**
 * Returns a notice's tags with the colours that the back office gives them. A tag with two colours is returned
 * twice.
 */
export const displayTags = (tags: string | undefined, namesByColor: Record<string, ServerList<string>>) =>
  (tags || "")
    .split(", ")
    .flatMap((name) =>
      Object.entries(namesByColor).flatMap(([color, names]): DisplayTag[] =>
        listOf(names).includes(name) ? [{ name, color }] : [],
      ),
    );
