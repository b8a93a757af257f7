let check: Promise<unknown> = Promise.resolve();

/**
 * Makes other pages, such as the sign-in page, wait until `running` has settled. The startup sends the version check
 * together with the session check, but an offered update must be shown first.
 */
export const holdForVersionCheck = (running: Promise<unknown>) => void (check = running);

export const waitForVersionCheck = () => check;
