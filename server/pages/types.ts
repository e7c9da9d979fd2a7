import type { html } from 'hono/html';

export type Html = ReturnType<typeof html>;
export type PageLanguage = 'en' | 'zh';
export type Bilingual = readonly [en: string, zh: string];

/** What a page knows of the request it answers. */
export interface PageView {
  language: PageLanguage;
  /** The text in the page's language. */
  say(text: Bilingual): string;
  /** The address of another page of the site, in the same language. */
  link(path: string): string;
}

export interface SitePage {
  title: Bilingual;
  /** Stands below the title. */
  intro?: Bilingual;
  body(view: PageView): Html;
}
