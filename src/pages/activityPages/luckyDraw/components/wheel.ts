const ROUNDS = 5;

/** Returns the angle in degrees to which a wheel that is now at `from` turns to bring this slot under the pointer. */
export function turnTo(slot: number, slots: number, from: number): number {
  const goal = (1 - slot / slots) * 360;
  const ahead = (((goal - from) % 360) + 360) % 360;
  return from + ROUNDS * 360 + ahead;
}

/** Returns a slot as an SVG path around 0,0. The middle of the first slot is at the top. */
export function slotPath(slot: number, slots: number, radius: number): string {
  const corner = (at: number) => {
    const angle = (at / slots) * 2 * Math.PI;
    return `${(radius * Math.sin(angle)).toFixed(1)} ${(-radius * Math.cos(angle)).toFixed(1)}`;
  };
  return `M0 0L${corner(slot - 0.5)}A${radius} ${radius} 0 0 1 ${corner(slot + 0.5)}Z`;
}
