/** Cells of a 3 × 3 board, clockwise from the upper left. The middle cell (4) is the start button. */
const RING = [0, 1, 2, 5, 8, 7, 6, 3];

export const nextCell = (cell?: number) =>
  cell === undefined ? 0 : (RING[(RING.indexOf(cell) + 1) % RING.length] ?? 0);

/** Returns the cell of a prize. Prizes fill the board row by row, around the start button. */
export const cellOfPrize = (prize: number) => (prize < 4 ? prize : prize + 1);

/**
 * Returns how long the light stays on a cell, in ms. `step` counts the cells from 1: the first three are slow, then
 * come three and a half fast rounds, then slow cells again.
 */
export const pauseAfter = (step: number) => (step < 4 ? 200 : step < 32 ? 50 : 500);

/**
 * Returns whether the light stops here: on the prize in the fifth round, or at the end of that round if the prize is not
 * on the board.
 */
export function isAtRest(step: number, cell: number, prize: number): boolean {
  const goal = cellOfPrize(prize);
  return step > 32 && (RING.includes(goal) ? cell === goal : step >= 40);
}

/**
 * Returns the message for a drawn prize. `records` names the list where the engineer finds it if its name is missing.
 */
export function prizeText(name: string | undefined, records: string): string {
  if (!name) return `抽奖已完成，结果请在${records}中查看`;
  return name === "谢谢参与" ? name : `恭喜获得${name}`;
}
