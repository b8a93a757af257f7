/** Cells of a grid of three by three, clockwise from the upper left one. The middle one is the start button. */
const RING = [0, 1, 2, 5, 8, 7, 6, 3];

export const nextCell = (cell?: number) =>
  cell === undefined ? 0 : (RING[(RING.indexOf(cell) + 1) % RING.length] ?? 0);

/** The prizes fill the grid row by row, around the start button. */
export const cellOfPrize = (prize: number) => (prize < 4 ? prize : prize + 1);

/** In ms after a step, counted from 1: it sets off, rushes around four times and runs out. */
export const pauseAfter = (step: number) => (step < 4 ? 200 : step < 32 ? 50 : 500);

/** Whether the light comes to rest. It does so after five rounds too when the prize has no cell. */
export function isAtRest(step: number, cell: number, prize: number): boolean {
  const goal = cellOfPrize(prize);
  return step > 32 && (RING.includes(goal) ? cell === goal : step >= 40);
}
