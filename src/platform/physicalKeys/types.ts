export interface PhysicalKey {
  /** What it types, or its name: "Enter". */
  key: string;
  /** Its place on the keyboard, whatever the layout: "KeyD". */
  code: string;
  shift: boolean;
}

/** Answers true when the key was for it. */
export type KeyHandler = (key: PhysicalKey) => boolean;
