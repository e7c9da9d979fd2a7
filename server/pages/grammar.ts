import { html } from 'hono/html';

import { LEVEL_CONFIGS } from '../../src/features/courseContent/levels';
import { levels } from '../content/course/plan';
import type { GrammarPoint } from '../content/course/types';
import { transcribeSentence } from '../speech/transcribe';
import { consonants, toneRules, vowelPairs, vowelsWithFinal } from './grammarTables';
import { playButton } from './layout';
import type { Bilingual, PageView, SitePage } from './types';

const GROUPS = {
  mid: ['middle class', '中辅音'],
  high: ['high class', '高辅音'],
  low: ['low class', '低辅音'],
} satisfies Record<string, Bilingual>;

const TONES = {
  mid: ['mid', '中平调'],
  low: ['low', '低调'],
  falling: ['falling', '降调'],
  high: ['high', '高调'],
  rising: ['rising', '升调'],
} satisfies Record<string, Bilingual>;

const CHAPTERS: { path: string; title: Bilingual; about: Bilingual }[] = [
  {
    path: '/grammar/consonants',
    title: ['Consonants', '辅音表'],
    about: ['44 letters, their names and classes', '44 个字母及其名称与类别'],
  },
  {
    path: '/grammar/vowels',
    title: ['Vowels', '元音表'],
    about: ['Short and long, around their consonant', '长短元音及其书写位置'],
  },
  {
    path: '/grammar/rules',
    title: ['Tone Rules', '声调规则'],
    about: ['How the spelling tells the tone', '如何从拼写判断声调'],
  },
  {
    path: '/grammar/sentences',
    title: ['Sentences', '句型'],
    about: ['How words go together, level by level', '如何遣词造句，按等级排列'],
  },
];

export const grammarPage: SitePage = {
  title: ['Grammar', '语法中心'],
  body: ({ say, link }) =>
    html`<ul class="rows">
      ${CHAPTERS.map(
        ({ path, title, about }) =>
          html`<li>
            <a class="row" href="${link(path)}">
              <span class="grow"
                ><strong>${say(title)}</strong><br /><span class="soft small">${say(about)}</span></span
              >
            </a>
          </li>`,
      )}
    </ul>`,
};

export const consonantsPage: SitePage = {
  title: CHAPTERS[0].title,
  intro: [
    'Every letter is called by a word that begins with it or contains it. Its class decides the tone.',
    '每个字母都以一个单词命名。字母的类别决定声调。',
  ],
  body: (view) =>
    html`<ul class="rows">
      ${consonants.map(
        ([letter, name, en, zh, group, initial, final]) =>
          html`<li>
            <span class="letter" lang="th">${letter}</span>
            <div class="grow">
              <p><span lang="th">${letter}อ ${name}</span> · ${view.say([en, zh])}</p>
              <p class="soft small">
                ${view.say(GROUPS[group])} · ${view.say(['first', '词首'])} ${initial} ·
                ${view.say(['last', '词尾'])} ${final}
              </p>
            </div>
            ${playButton(`${letter}อ ${name}`, view)}
          </li>`,
      )}
    </ul>`,
};

function vowelRow(signs: string, sound: string, example: string, view: PageView) {
  return html`<li>
    <div class="grow">
      <p class="sentence" lang="th">${signs}</p>
      <p class="soft small">${sound} · ${view.say(['as in', '例如'])} <span lang="th">${example}</span></p>
    </div>
    ${playButton(example, view)}
  </li>`;
}

export const vowelsPage: SitePage = {
  title: CHAPTERS[1].title,
  intro: [
    'The silent อ holds the consonant’s place: vowels stand before, after, above or below it.',
    '不发音的 อ 代表辅音的位置：元音可写在它的前、后、上、下。',
  ],
  body: (view) =>
    html`<h2>${view.say(['Short and long', '短元音与长元音'])}</h2>
      <ul class="rows">
        ${vowelPairs.map(([short, long, sound, example]) =>
          vowelRow(`${short}  ${long}`, sound, example, view),
        )}
      </ul>
      <h2>${view.say(['With a final sound of their own', '自带尾音'])}</h2>
      <ul class="rows">
        ${vowelsWithFinal.map(([sign, sound, example]) => vowelRow(sign, sound, example, view))}
      </ul>`,
};

function grammarPoint({ title, formula, rule, examples }: GrammarPoint, view: PageView) {
  return html`<details>
    <summary>${view.say(title)}</summary>
    <p><strong>${view.say(formula)}</strong></p>
    <p>${view.say(rule)}</p>
    <ul class="rows">
      ${examples.map(
        ([thai, en, zh]) =>
          html`<li>
            <div class="grow">
              <p class="sentence" lang="th">${thai}</p>
              <p class="soft small">${transcribeSentence(thai).ipa}</p>
              <p>${view.say([en, zh])}</p>
            </div>
            ${playButton(thai, view)}
          </li>`,
      )}
    </ul>
  </details>`;
}

/** What the course's units explain. */
export const sentencesPage: SitePage = {
  title: CHAPTERS[3].title,
  intro: ['All that the course explains, to look up again.', '课程里讲过的语法，随时可以回来查。'],
  body: (view) =>
    html`${levels.map(({ units }, index) => {
      const { name, nameEn } = LEVEL_CONFIGS[`LEVEL_${index}`];
      const points = units.flatMap(({ grammar }) => grammar ?? []);
      return html`<section>
        <h2>${view.say([nameEn, name])}</h2>
        ${points.map((point) => grammarPoint(point, view))}
      </section>`;
    })}`,
};

export const toneRulesPage: SitePage = {
  title: CHAPTERS[2].title,
  intro: [
    'Live syllables end in a long vowel or in m, n, ng, i, o; dead ones in a short vowel or in k, p, t.',
    '活音节以长元音或 m、n、ng、i、o 结尾；死音节以短元音或 k、p、t 结尾。',
  ],
  body: ({ say }) =>
    html`<div class="scroll">
      <table>
        <thead>
          <tr>
            <th></th>
            ${Object.values(GROUPS).map((group) => html`<th>${say(group)}</th>`)}
          </tr>
        </thead>
        <tbody>
          ${toneRules.map(
            ([rule, ...cells]) =>
              html`<tr>
                <th>${say([rule[0], rule[1]])} <span lang="th">${rule[2]}</span></th>
                ${cells.map(
                  (cell) =>
                    html`<td>
                      ${cell ? html`${say(TONES[cell[0]])}<br /><span lang="th">${cell[1]}</span>` : '–'}
                    </td>`,
                )}
              </tr>`,
          )}
        </tbody>
      </table>
    </div>`,
};
