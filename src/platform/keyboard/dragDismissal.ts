/** For scroll views below a text field: dragging them takes the on-screen keyboard down. */
export const KEYBOARD_DISMISS_MODE = 'on-drag';
