/**
 * Returns the address of one of the app's own pictures, used instead of the platform's. The app also accepts it without
 * `origin`.
 */
export const appPicture = (file = "", origin = "") => `${origin}/tvd/appnew/static/imgs/${file}`;

/** An example that shows engineers how to take a photo. */
export const EXAMPLE_PICTURE = appPicture("doorlockHintImage.svg");
