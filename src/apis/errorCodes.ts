/** The server doesn't know this user: the app opens the registration page. */
export const NOT_REGISTERED = 101;
/** The session has ended: the app opens the sign-in page. */
export const LOGIN_EXPIRED = 102;
