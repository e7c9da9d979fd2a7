/** Phones tell their screen readers the language of a text by themselves. */
export function setDocumentLanguage(_displayLocale: string): void {}
