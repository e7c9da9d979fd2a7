/** Whether a scroll view moves its text field clear of the keyboard by itself, with `automaticallyAdjustKeyboardInsets`. */
export const SCROLL_MAKES_ROOM: boolean = true;
