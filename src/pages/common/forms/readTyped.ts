/**
 * Returns the cleaned text of a field after typing or pasting. Also shows it in the field, without moving the
 * cursor.
 */
export function readTyped(event: Event, clean: (typed: string) => string, maxlength?: number): string {
  const field = event.target as HTMLInputElement;
  // Don't change the text while a Chinese keyboard composes a word: the word would be lost.
  if ((event as InputEvent).isComposing) return field.value;
  const kept = clean(field.value).slice(0, maxlength);
  if (kept === field.value) return kept;
  const cursor = field.selectionStart;
  const cleanCursor = clean(field.value.slice(0, cursor ?? 0)).length;
  field.value = kept;
  // Only if focused: setting the cursor in a field that the phone has filled in would open the keyboard.
  if (cursor !== null && field.matches(":focus")) field.setSelectionRange(cleanCursor, cleanCursor);
  return kept;
}
