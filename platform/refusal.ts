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
