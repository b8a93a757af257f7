import * as catalogue from "@/apis/catalogue";
import type { Endpoint } from "@/apis/endpoint";

const isEndpoint = (member: unknown): member is Endpoint =>
  typeof member === "object" && member !== null && "path" in member && "method" in member;

const namesByPath = new Map<string, string[]>();
for (const [name, member] of Object.entries<unknown>(catalogue)) {
  if (isEndpoint(member)) namesByPath.set(member.path, [...(namesByPath.get(member.path) ?? []), name]);
}

/** Returns the names by which the app calls the operation with this path; none if it doesn't know the path. */
export const namesInApp = (path: string): string[] => namesByPath.get(path) ?? [];

/** Returns all names of an operation: its path, the last part of the path, and its names in the app. */
export const operationNames = (path: string): string[] => [
  path,
  path.slice(path.lastIndexOf("/") + 1),
  ...namesInApp(path),
];

const known = new Set([...namesByPath.keys()].flatMap(operationNames));

export const isOperation = (name: string): boolean => known.has(name);
