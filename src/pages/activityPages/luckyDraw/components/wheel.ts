const ROUNDS = 5;

/** In degrees: how far a wheel that stands at `from` must have turned until this slot lies under the pointer. */
export function turnTo(slot: number, slots: number, from: number): number {
  const goal = (1 - slot / slots) * 360;
  const ahead = (((goal - from) % 360) + 360) % 360;
  return from + ROUNDS * 360 + ahead;
}

/** A slot of a wheel around 0,0 as an SVG path; the first one has its middle at the top. */
export function slotPath(slot: number, slots: number, radius: number): string {
  const corner = (at: number) => {
    const angle = (at / slots) * 2 * Math.PI;
    return `${(radius * Math.sin(angle)).toFixed(1)} ${(-radius * Math.cos(angle)).toFixed(1)}`;
  };
  return `M0 0L${corner(slot - 0.5)}A${radius} ${radius} 0 0 1 ${corner(slot + 0.5)}Z`;
}
