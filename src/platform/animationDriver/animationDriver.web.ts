/** Browsers run every animation on the page's own thread. */
export const USE_NATIVE_DRIVER = false;
