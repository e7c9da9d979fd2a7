/** In a browser every scroll counts as a drag, also the one that comes from typing, and the field would lose its focus. */
export const KEYBOARD_DISMISS_MODE = 'none';
