const twoDigits = (count: number) => String(count).padStart(2, "0");

/** Formats seconds as "01分05秒". */
const secondToMinute = (seconds: number) =>
  `${twoDigits(Math.floor(seconds / 60))}分${twoDigits(seconds % 60)}秒`;

/** Returns the text that says how long the QR code can still be scanned. */
export const validityText = (secondsLeft: number) =>
  secondsLeft > 0 ? `二维码 ${secondToMinute(secondsLeft)} 分之后到期` : "二维码已失效";
