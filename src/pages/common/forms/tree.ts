import type { ServerRecord } from "@/apis/types";
import type { Key } from "./options";

/** What a `TreePicker` offers. Only nodes with nothing below them can be chosen. */
export interface TreeNode {
  /** Its own in the whole tree. */
  key: Key;
  name: string;
  /** Said below the name. */
  detail?: string;
  children?: TreeNode[];
  /** Fetches the children when they are first wanted. */
  load?: () => Promise<TreeNode[]>;
  /** What the page wants back with it. */
  record?: ServerRecord;
}

export interface FoundNode {
  node: TreeNode;
  /** The nodes above it, from the top. */
  way: TreeNode[];
}

/** From the top of the tree down; `below` gives what is known under a node. */
export function findNodes(
  isWanted: (node: TreeNode) => boolean,
  nodes: TreeNode[],
  below: (node: TreeNode) => TreeNode[],
  way: TreeNode[] = [],
): FoundNode[] {
  return nodes.flatMap((node) => [
    ...(isWanted(node) ? [{ node, way }] : []),
    ...findNodes(isWanted, below(node), below, [...way, node]),
  ]);
}
