/** Hides the middle digits of a mobile number: 138****3800. */
export const maskedMobile = (mobile = "") => mobile && `${mobile.slice(0, 3)}****${mobile.slice(7)}`;
