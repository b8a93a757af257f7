/**
 * Returns the cleaned text of a field after typing or pasting. Also shows it in the field, without moving the
 * cursor.
 */
export function readTyped(event: Event, clean: (typed: string) => string, maxlength?: number): string {
  const field = event.target as HTMLInputElement;
  const { isComposing, inputType, data } = event as InputEvent;
  // Don't change the text while a Chinese keyboard composes a word: the word would be lost.
  if (isComposing) return field.value;
  const read = (text: string) => clean(text).slice(0, maxlength);
  let text = field.value;
  let cursor = field.selectionStart;
  if (inputType === "insertText" && data && cursor !== null) {
    const start = cursor - data.length;
    const before = text.slice(0, start) + text.slice(cursor);
    // A full field takes no more characters: a typed one would push out the last. A pasted text is cut instead.
    // Look at the text before too: a typed country code disappears with the next digit, which also makes it no longer.
    const wasFull = [before, text].every((one) => read(`${one}0`).length === read(before).length);
    if (wasFull) [text, cursor] = [before, start];
  }
  const kept = read(text);
  if (kept === field.value) return kept;
  const cleanCursor = clean(text.slice(0, cursor ?? 0)).length;
  field.value = kept;
  // Only if focused: setting the cursor in a field that the phone has filled in would open the keyboard.
  if (cursor !== null && field.matches(":focus")) field.setSelectionRange(cleanCursor, cleanCursor);
  return kept;
}
