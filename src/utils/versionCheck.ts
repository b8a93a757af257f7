let check: Promise<unknown> = Promise.resolve();

/**
 * The start sends the version check together with the session check. If a new version is offered, it comes before the
 * sign-in page: `running` settles when other pages may open.
 */
export const holdForVersionCheck = (running: Promise<unknown>) => void (check = running);

export const waitForVersionCheck = () => check;
