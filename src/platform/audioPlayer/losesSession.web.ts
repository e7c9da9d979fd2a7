/** A browser's tabs sound side by side, also those that nobody looks at. */
export const LOSES_AUDIO_SESSION = false;
