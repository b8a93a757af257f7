/** Returns whether the phone is set to reduce motion. Timed animations should then jump to their end. */
export const prefersReducedMotion = () => matchMedia("(prefers-reduced-motion: reduce)").matches;
