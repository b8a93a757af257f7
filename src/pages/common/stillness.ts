/** Whether the engineer has asked his phone for less motion; what runs by a clock then ends at once. */
export const wantsStillness = () => matchMedia("(prefers-reduced-motion: reduce)").matches;
