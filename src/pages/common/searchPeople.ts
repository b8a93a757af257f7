import { cleanCode } from "./forms/cleanNumber";

/** Finds people by a part of their name or mobile number; copied numbers contain blanks. */
export const searchPeople = <Member extends { name?: string; mobile?: string }>(
  members: Member[],
  text: string,
): Member[] => {
  const [part, digits] = [text.trim(), cleanCode(text)];
  return members.filter(
    ({ name, mobile }) => `${name ?? ""}`.includes(part) || `${mobile ?? ""}`.includes(digits),
  );
};
