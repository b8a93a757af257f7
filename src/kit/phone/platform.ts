const { Capacitor } = globalThis as { Capacitor?: { isNativePlatform(): boolean } };

/** True in the phone app, false in a browser. */
export const isPhoneApp = Boolean(Capacitor?.isNativePlatform());
