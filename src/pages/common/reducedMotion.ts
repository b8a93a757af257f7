/** Whether the engineer has asked his phone for less motion; what runs by a clock then ends at once. */
export const prefersReducedMotion = () => matchMedia("(prefers-reduced-motion: reduce)").matches;
