/** Entries keep this far from the sides of what they stand on. */
export const ENTRY_MARGIN = 20;
