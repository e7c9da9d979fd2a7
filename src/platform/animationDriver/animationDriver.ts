/** Runs an animation beside the app's own thread, where the platform can. */
export const USE_NATIVE_DRIVER = true;
