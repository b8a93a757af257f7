/**
 * Cleans what was typed or pasted into a field and returns it. The field shows the cleaned text too, with the cursor
 * where it was.
 */
export function readTyped(event: Event, clean: (typed: string) => string, maxlength?: number): string {
  const field = event.target as HTMLInputElement;
  // A Chinese keyboard loses the word that is still being typed if its letters change.
  if ((event as InputEvent).isComposing) return field.value;
  const kept = clean(field.value).slice(0, maxlength);
  if (kept === field.value) return kept;
  const cursor = field.selectionStart;
  const cleanCursor = clean(field.value.slice(0, cursor ?? 0)).length;
  field.value = kept;
  // Setting the cursor of a field that the phone has filled in would also open the keyboard.
  if (cursor !== null && field.matches(":focus")) field.setSelectionRange(cleanCursor, cleanCursor);
  return kept;
}
