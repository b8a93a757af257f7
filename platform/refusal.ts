/** A refusal by the platform. The app shows `message` to the engineer. */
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
