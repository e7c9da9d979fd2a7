/** Revives in one game run, and the hearts that each gives back. */
export const REVIVE_LIMITS = { PER_GAME_LIMIT: 1, HEARTS_TO_RESTORE: 5 } as const;

/** Peeks in one run of a game that offers them. */
export const PEEK_LIMITS = { PER_GAME_LIMIT: 1 } as const;

/** Characters that the translate screen's input accepts. */
export const TEXT_TRANSLATE_LIMITS = { MAX_TEXT_LENGTH: 1000 } as const;
