/** The app opens the registration page on this code, and the sign-in page on the other. */
export const NOT_REGISTERED = 101;
export const LOGIN_EXPIRED = 102;

/** The platform says no; the engineer reads `message` as it stands. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly errorCode?: number,
  ) {
    super(message);
  }
}

export function refuse(message: string, errorCode?: number): never {
  throw new Refusal(message, errorCode);
}
