/** On these the app opens the registration page, and the sign-in page. */
export const NOT_REGISTERED = 101;
export const LOGIN_EXPIRED = 102;
