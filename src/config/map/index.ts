export * from "./account";
export * from "./learning";
export * from "./orders";
export * from "./webVersions";
