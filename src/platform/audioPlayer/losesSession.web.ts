/** A browser's tabs sound side by side, also those that nobody looks at. */
export const mayLoseAudioSession = (): boolean => false;
