/** By how many milliseconds the phone's clock is behind that of the servers. */
let behind = 0;

/** Phones are set wrong, some by a whole day: what "today" is comes from the servers. */
export const rightNow = () => new Date(Date.now() + behind);

/** Takes the head of an answer; servers of another origin have to allow that its date is read. */
export function setClock({ date = "" }: Record<string, string> = {}) {
  const moment = Date.parse(date);
  if (moment) behind = moment - Date.now();
}
