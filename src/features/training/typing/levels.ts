/** Level 2 teaches letters and has no sentences. */
export const TYPING_V3_LEVELS = [1, 3, 4, 5, 6, 7] as const;
export type TypingV3Level = (typeof TYPING_V3_LEVELS)[number];

export const isTypingV3Level = (level: number): level is TypingV3Level =>
  (TYPING_V3_LEVELS as readonly number[]).includes(level);
