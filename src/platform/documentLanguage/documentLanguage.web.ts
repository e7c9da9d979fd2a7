/** Screen readers and the browser's choice of Chinese letter forms go by it. */
export function setDocumentLanguage(displayLocale: string): void {
  document.documentElement.lang = displayLocale === 'zh' ? 'zh-Hans' : displayLocale;
}
