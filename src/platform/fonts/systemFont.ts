/** The interface's font for words in any language. Phones have Thai letters in their own. */
export const SYSTEM_FONT: string | undefined = undefined;
