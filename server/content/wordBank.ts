// All Thai words that the server knows, built from the rows in words/ when this file is first loaded.

import { analyseSyllable } from '../thai/toneRules';
import type { BankSyllable, BankWord } from './types';
import { moreTopics } from './words/more/topics';
import type { WordRow, WordTopic } from './words/rows';
import { topics } from './words/topics';

/** Of a word as the files in words/ write it. */
export function readSyllables(source: string): BankSyllable[] {
  const syllables: BankSyllable[] = [];
  for (const part of source.split(' ')) {
    const [written, spoken = written] = part.split('=');
    syllables.push(analyseSyllable(spoken, written, syllables.at(-1) ?? null));
  }
  return syllables;
}

function readRow(row: WordRow, topic: WordTopic): BankWord {
  const [id, source, pos, zh, en, exampleTh, exampleZh, exampleEn, extras = {}] = row;
  const syllables = readSyllables(source);
  const domain = extras.domain ?? topic.domain;
  return {
    id: `w-${id}`,
    thai: syllables.map((syllable) => syllable.thai).join(''),
    ipa: syllables.map((syllable) => syllable.ipa).join('-'),
    syllables,
    senses: [
      { pos, ...(domain && { domain }), zh, en },
      ...(extras.also ?? []).map(([otherPos, otherZh, otherEn]) => ({
        pos: otherPos,
        zh: otherZh,
        en: otherEn,
      })),
    ],
    example: { th: exampleTh, zh: exampleZh, en: exampleEn },
    ...(extras.cl && { classifier: extras.cl }),
    ...(extras.syn && { synonyms: extras.syn.split(';') }),
  };
}

/** Words from equally far up in their topics, where the most used ones stand, follow each other. */
function readInOrderOfUse(rowsOf: (topic: WordTopic) => WordRow[]): BankWord[] {
  return moreTopics
    .flatMap((topic) => {
      const rows = rowsOf(topic);
      return rows.map((row, index) => ({ row, topic, place: index / rows.length }));
    })
    .sort((a, b) => a.place - b.place)
    .map(({ row, topic }) => readRow(row, topic));
}

/** The words that units and the app's own lists teach, in the order of their topics. */
export const taughtWords: readonly BankWord[] = topics.flatMap((topic) =>
  topic.rows.map((row) => readRow(row, topic)),
);

const rareWords = readInOrderOfUse(({ rarer }) => rarer ?? []);

/** Every word: the taught ones, then the others, the most used first. Shared by all readers: don't change it. */
export const words: readonly BankWord[] = [
  ...taughtWords,
  ...readInOrderOfUse(({ rows }) => rows),
  ...rareWords,
];

const wordsById = new Map(words.map((word) => [word.id, word]));
const wordsByThai = new Map(words.map((word) => [word.thai, word]));

for (const word of words) {
  // A classifier gets its reading from its own entry, which may stand later in the bank.
  const classifiers = word.classifier?.split(';').map((thai) => `${wordsByThai.get(thai)?.ipa} (${thai})`);
  if (classifiers) word.classifier = classifiers.join('; ');
}

export function wordById(id: string): BankWord | null {
  return wordsById.get(id) ?? null;
}

export function findWord(thai: string): BankWord | null {
  return wordsByThai.get(thai.normalize('NFC').trim()) ?? null;
}

const taught = new Set(taughtWords);

export function isTaught(word: BankWord): boolean {
  return taught.has(word);
}

const rare = new Set(rareWords);

export function isRare(word: BankWord): boolean {
  return rare.has(word);
}

/** The course is made of taught words alone: others would have to be explained. */
export function findTaughtWord(thai: string): BankWord | null {
  const word = findWord(thai);
  return word && isTaught(word) ? word : null;
}
