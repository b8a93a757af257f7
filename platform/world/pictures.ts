/** Returns the address of one of the app's own pictures, which replace the platform's. The app needs no `origin`. */
export const appPicture = (file = "", origin = "") => `${origin}/tvd/appnew/static/imgs/${file}`;

/** An example that shows engineers how to take a photo. */
export const EXAMPLE_PICTURE = appPicture("doorlockHintImage.svg");
