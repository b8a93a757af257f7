/** Returns an id such as "visit_1716170000000_k3x9f2ab": the kind, the time in milliseconds and random letters. */
export const analyticsId = (kind: string) =>
  `${kind}_${Date.now()}_${Math.random().toString(36).slice(2, 10)}`;
