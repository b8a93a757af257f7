// The types of an order's fields, by subject
export type * from "./common";
export type * from "./contact";
export type * from "./fees";
export type * from "./hall";
export type * from "./notices";
export type * from "./own";
export type * from "./parts";
export type * from "./products";
export type * from "./progress";
export type * from "./refund";
export type * from "./reminder";
export type * from "./work";
