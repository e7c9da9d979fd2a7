import { html } from 'hono/html';

import type { CourseV3ProgressMap, SpokenTextV3 } from '../../src/features/courseContent/types';
import type { BankWord } from '../content/types';
import { taughtWords } from '../content/wordBank';
import { courseRoad, findUnit, type ListedUnit } from '../course/catalogue';
import { unitContent } from '../course/unitContent';
import { transcribeSentence } from '../speech/transcribe';
import { playButton } from './layout';
import type { Bilingual, Html, PageView, SitePage } from './types';

const SENTENCES = 8;
const DAY_MS = 86_400_000;

/** Other sentences every day, with taught words of all topics. */
function sentencesOfTheDay(now: number): BankWord[] {
  const day = Math.floor(now / DAY_MS);
  const distance = Math.floor(taughtWords.length / SENTENCES);
  return Array.from({ length: SENTENCES }, (_, i) => taughtWords[(day + i * distance) % taughtWords.length]);
}

interface Text {
  thai: string;
  ipa: string;
  meaning: Bilingual;
}

function row(
  { thai, ipa, meaning }: Text,
  view: PageView,
  { above, below }: { above?: Html; below?: Html } = {},
) {
  return html`<li>
    <div class="grow">
      ${above && html`<p class="soft small">${above}</p>`}
      <p class="sentence lines" lang="th">${thai}</p>
      <p class="soft lines">${ipa}</p>
      <p class="lines">${view.say(meaning)}</p>
      ${below && html`<p class="soft small">${below}</p>`}
    </div>
    ${playButton(thai, view)}
  </li>`;
}

function sentence({ thai, ipa, example, senses }: BankWord, view: PageView) {
  const meaning = view.say([senses[0].en, senses[0].zh]);
  const { th, en, zh } = example;
  return row({ thai: th, ipa: transcribeSentence(th).ipa, meaning: [en, zh] }, view, {
    below: html`<span lang="th">${thai}</span> · ${ipa} · ${meaning}`,
  });
}

const today: SitePage = {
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

/** The texts of a unit, then the sentences that its lessons practised. */
function textsOfUnit(unit: ListedUnit, view: PageView): Html[] {
  const { readingPassages = [], sentences = [] } = unitContent(unit).content;
  const textOf = ({ thai, ipa, translations: { en, zh } }: SpokenTextV3): Text => ({
    thai,
    ipa,
    meaning: [en, zh],
  });
  /** A menu is read line by line, and so is how it sounds. */
  const soundByLine = (thai: string) =>
    thai
      .split('\n')
      .map((line) => transcribeSentence(line).ipa)
      .join('\n');
  return [
    ...readingPassages.map(({ title, passage }) =>
      row({ ...textOf(passage), ipa: soundByLine(passage.thai) }, view, {
        above: html`${view.say([title.en, title.zh])}`,
      }),
    ),
    ...sentences.map((each) => row(textOf(each), view)),
  ];
}

const INTRO: Bilingual = [
  'Sentences from your course, to read aloud and to hear.',
  '课程里的句子：先读出来，再听一遍。',
];

const unitPage = (unit: ListedUnit): SitePage => ({
  title: unit.plan.title,
  intro: INTRO,
  body: (view) =>
    html`<ul class="rows">
      ${textsOfUnit(unit, view)}
    </ul>`,
});

/** The latest unit's lies open. */
const begunUnitsPage = (latestFirst: ListedUnit[]): SitePage => ({
  title: today.title,
  intro: INTRO,
  body: (view) =>
    html`${latestFirst.map(
      (unit, index) =>
        html`<details ${index === 0 ? 'open' : ''}>
          <summary>${view.say(unit.plan.title)}</summary>
          <ul class="rows">
            ${textsOfUnit(unit, view)}
          </ul>
        </details>`,
    )}`,
});

function hasTexts(unit: ListedUnit): boolean {
  const { readingPassages = [], sentences = [] } = unitContent(unit).content;
  return readingPassages.length + sentences.length > 0;
}

/** `unitId`: the unit of the course that the learner comes from. */
export function readingPage(unitId: string | undefined, progress: CourseV3ProgressMap): SitePage {
  const unit = findUnit(unitId ?? '');
  if (unit) return unitPage(unit);
  const begun = courseRoad.filter((each) => progress[each.id] && hasTexts(each));
  return begun.length > 0 ? begunUnitsPage(begun.toReversed()) : today;
}
