import type { ServerRecord } from "@/apis/types";
import type { Key } from "./options";

/** A node in a `TreePicker`. Without `takesBranches`, only nodes without children can be chosen. */
export interface TreeNode {
  /** Unique in the whole tree. */
  key: Key;
  name: string;
  /** Small text below the name. */
  detail?: string;
  children?: TreeNode[];
  /** Loads the children when the node is first opened. */
  load?: () => Promise<TreeNode[]>;
  /** Data for the page, returned with the chosen node. */
  record?: ServerRecord;
}

export interface FoundNode {
  node: TreeNode;
  /** The nodes above this one, from the top. */
  path: TreeNode[];
}

/**
 * Finds nodes anywhere in a tree, from the top down. `below` returns the children of a node, as far as they are loaded.
 */
export function findNodes(
  isWanted: (node: TreeNode) => boolean,
  nodes: TreeNode[],
  below: (node: TreeNode) => TreeNode[],
  path: TreeNode[] = [],
): FoundNode[] {
  return nodes.flatMap((node) => [
    ...(isWanted(node) ? [{ node, path }] : []),
    ...findNodes(isWanted, below(node), below, [...path, node]),
  ]);
}
