/** The app's own pictures stand in for the platform's; without an origin the app finds them by itself. */
export const appPicture = (file = "", origin = "") => `${origin}/tvd/appnew/static/imgs/${file}`;

/** How a photo should look that an engineer is asked for. */
export const EXAMPLE_PICTURE = appPicture("doorlockHintImage.svg");
