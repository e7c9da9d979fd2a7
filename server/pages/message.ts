import { html } from 'hono/html';

import { pickLocale } from '../../src/shell/messages/message';
import type { MessageBody, MessageDetail } from '../../src/shell/messages/messageFormat';
import { stripLocalePrefix } from '../../src/shell/routing/webPaths';
import type { PageView, SitePage } from './types';

type Block = NonNullable<MessageBody['blocks']>[number];

function block(part: Block, { language }: PageView) {
  switch (part.type) {
    case 'text':
      return html`<p class="lines">${pickLocale(part.content, language)}</p>`;
    case 'image':
      return html`<p><img src="${part.url}" alt="${part.alt ?? ''}" /></p>`;
    case 'divider':
      return html`<hr />`;
  }
}

/** Pages of the site open in the reader's language. */
const linkTo = (url: string, view: PageView) =>
  url.startsWith('/') ? view.link(stripLocalePrefix(url)) : url;

/** A message in full, with its date where the reader is. Its links were checked when its body was read. */
export function messagePage({ title, body, createdAt }: MessageDetail, timeZone?: string): SitePage {
  return {
    title: ['Messages', '消息'],
    body: (view) => {
      const { language } = view;
      const summary = !body?.blocks?.length && body?.summary;
      const date = new Date(createdAt).toLocaleDateString(language, { dateStyle: 'long', timeZone });
      return html`<article class="message">
        <h2>${pickLocale(title, language)}</h2>
        <p class="soft small">${date}</p>
        ${body?.imageUrl ? html`<p><img src="${body.imageUrl}" alt="" /></p>` : ''}
        ${summary ? html`<p class="lines">${pickLocale(summary, language)}</p>` : ''}
        ${body?.blocks?.map((part) => block(part, view))}
        ${
          body?.cta
            ? html`<p>
                <a class="button" href="${linkTo(body.cta.url, view)}"
                  >${pickLocale(body.cta.label, language)}</a
                >
              </p>`
            : ''
        }
      </article>`;
    },
  };
}
