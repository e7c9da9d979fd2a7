/** An Android's keyboard lies over the app: the scroll view has to end above it, and then shows the field by itself. */
export const SCROLL_MAKES_ROOM: boolean = false;
