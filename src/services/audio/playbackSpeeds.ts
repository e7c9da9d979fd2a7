/** How fast speech is played, as a share of its own speed. */
export const PLAYBACK_SPEEDS = { DEFAULT: 1, LEARNING: 0.8, SLOW: 0.65 } as const;

export const SLOW_PLAYBACK_RATE = PLAYBACK_SPEEDS.SLOW;
