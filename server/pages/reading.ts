import { html } from 'hono/html';

import type { BankWord } from '../content/types';
import { words } from '../content/wordBank';
import { playButton } from './layout';
import type { PageView, SitePage } from './types';

const SENTENCES = 8;
const DAY_MS = 86_400_000;

/** Other sentences every day, from all over the word bank. */
function sentencesOfTheDay(now: number): BankWord[] {
  const day = Math.floor(now / DAY_MS);
  const distance = Math.floor(words.length / SENTENCES);
  return Array.from({ length: SENTENCES }, (_, i) => words[(day + i * distance) % words.length]);
}

function sentence(word: BankWord, view: PageView) {
  const { example, senses } = word;
  const meaning = view.language === 'zh' ? senses[0].zh : senses[0].en;
  return html`<li>
    <div class="grow">
      <p class="sentence" lang="th">${example.th}</p>
      <p>${view.say([example.en, example.zh])}</p>
      <p class="soft small"><span lang="th">${word.thai}</span> · ${word.ipa} · ${meaning}</p>
    </div>
    ${playButton(example.th, view)}
  </li>`;
}

export const readingPage: SitePage = {
  title: ['Reading', '阅读'],
  intro: [
    'A few sentences for today. Read them aloud, then listen.',
    '今天的几句话。先自己读出来，再听一遍。',
  ],
  body: (view) =>
    html`<ul class="rows">
      ${sentencesOfTheDay(Date.now()).map((word) => sentence(word, view))}
    </ul>`,
};
