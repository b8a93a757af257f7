/**
 * Returns the cleaned text of a field after typing or pasting. Also shows it in the field, without moving the
 * cursor.
 */
export function readTyped(event: Event, clean: (typed: string) => string, maxlength?: number): string {
  const field = event.target as HTMLInputElement;
  const { isComposing, data } = event as InputEvent;
  // Don't change the text while the keyboard composes it: the keyboard would enter it a second time.
  if (isComposing) return field.value;
  const read = (text: string) => clean(text).slice(0, maxlength);
  const hasCursor = field.selectionStart !== null;
  const cursor = field.selectionStart ?? field.value.length;
  const head = field.value.slice(0, cursor);
  const rest = field.value.slice(cursor);
  const headBefore = data && head.endsWith(data) ? head.slice(0, -data.length) : head;
  /** The cleaned text behind the cursor. Cleaning `rest` alone would turn the end of "0.55" into "0.55" again. */
  const tail = clean(headBefore + rest).slice(clean(headBefore).length);

  let kept = read(field.value);
  const isOneCharacter = [...(data ?? "")].length === 1;
  // Drop a character that is typed into a full field: it would push out the last one. Pasted texts are cut at the end.
  if (isOneCharacter && kept.startsWith(clean(head)) && !kept.endsWith(tail)) kept = read(headBefore + rest);
  if (kept === field.value) return kept;
  const isBeforeTail = isOneCharacter && kept.endsWith(tail);
  const cleanCursor = isBeforeTail ? kept.length - tail.length : clean(head).length;
  field.value = kept;
  // Only if focused: setting the cursor in a field that the phone has filled in would open the keyboard. Fields for
  // e-mail addresses have no cursor that can be set.
  if (hasCursor && field.matches(":focus")) field.setSelectionRange(cleanCursor, cleanCursor);
  return kept;
}
