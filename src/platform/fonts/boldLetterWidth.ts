/** How wide a semibold letter of the interface's font is on average, in font sizes. Phones' own fonts are narrow. */
export const boldLetterWidth = (): number => 0.55;
