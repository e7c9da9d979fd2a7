export interface SharedText {
  text: string;
  /** For platforms that keep the text as a file. */
  fileName: string;
  title: string;
  /** The native handle of the view that the sheet of a tablet points at. */
  anchor?: number;
}
