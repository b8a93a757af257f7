export { notifyCover } from "./stack";
