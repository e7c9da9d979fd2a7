import { createContext } from 'react';

export interface PaneStack {
  /** The first screen of a stack inside a pane: there is nothing to go back to. */
  isPaneRoot: boolean;
  /** The pane draws a header above the screen, which then keeps clear of the status bar. */
  hasFrameHeader: boolean;
}

/** Null on full pages; set by what shows a screen inside a list-detail pane. */
export const PaneStackContext = createContext<PaneStack | null>(null);
