import { html } from 'hono/html';

import type { Bilingual, Html, PageView, SitePage } from './types';

export interface ArticleSection {
  /** For links that lead right to it. */
  id?: string;
  heading?: Bilingual;
  paragraphs: Bilingual[];
}

export function sections(parts: ArticleSection[], view: PageView): Html {
  return html`${parts.map(
    ({ id, heading, paragraphs }) =>
      html`${heading ? html`<h2 ${id ? html`id="${id}"` : ''}>${view.say(heading)}</h2>` : ''}
      ${paragraphs.map((text) => html`<p>${view.say(text)}</p>`)}`,
  )}`;
}

/** A page of plain text. */
export function article(title: Bilingual, parts: ArticleSection[], intro?: Bilingual): SitePage {
  return { title, intro, body: (view) => sections(parts, view) };
}
