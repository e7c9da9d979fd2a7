/** Colours of the lesson's course level; without them the app's own accent stands in. */
export interface LevelColors {
  primary: string;
  primaryForeground: string;
  accentText: string;
}
