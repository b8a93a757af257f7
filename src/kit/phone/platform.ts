const { Capacitor } = globalThis as { Capacitor?: { isNativePlatform(): boolean } };

/** Whether this is the phone app; else it is a browser. */
export const isPhoneApp = Boolean(Capacitor?.isNativePlatform());
