import { cleanCode } from "./forms/cleanNumber";

/** Finds people by part of their name or mobile number. Blanks in copied numbers are ignored. */
export const searchPeople = <Member extends { name?: string; mobile?: string }>(
  members: Member[],
  text: string,
): Member[] => {
  const [part, digits] = [text.trim(), cleanCode(text)];
  return members.filter(
    ({ name, mobile }) => `${name ?? ""}`.includes(part) || `${mobile ?? ""}`.includes(digits),
  );
};
