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
  const isOneCharacter = inputType === "insertText" && data !== null && [...data].length === 1;
  if (isOneCharacter && cursor !== null) {
    const rest = text.slice(cursor);
    // Drop a character that is typed into a full field: it would push out the last one. Pasted texts are cut at the end.
    if (!read(text).endsWith(rest)) {
      cursor -= data.length;
      text = text.slice(0, cursor) + rest;
    }
  }
  const kept = read(text);
  if (kept === field.value) return kept;
  const cleanCursor = clean(text.slice(0, cursor ?? 0)).length;
  field.value = kept;
  // Only if focused: setting the cursor in a field that the phone has filled in would open the keyboard.
  if (cursor !== null && field.matches(":focus")) field.setSelectionRange(cleanCursor, cleanCursor);
  return kept;
}
