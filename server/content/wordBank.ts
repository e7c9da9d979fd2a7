// All Thai words that the server knows, built from the rows in words/ when this file is first loaded (a few milliseconds).

import { analyseSyllable } from '../thai/toneRules';
import type { BankSyllable, BankWord } from './types';
import { topics } from './words/topics';
import type { WordRow, WordTopic } from './words/rows';

function readSyllables(source: string): BankSyllable[] {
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

function buildWords(): BankWord[] {
  const built = topics.flatMap((topic) => topic.rows.map((row) => readRow(row, topic)));
  const readings = new Map(built.map((word) => [word.thai, word.ipa]));
  for (const word of built) {
    // A classifier gets its reading from its own entry, which may stand later in the bank.
    const classifiers = word.classifier?.split(';').map((thai) => `${readings.get(thai)} (${thai})`);
    if (classifiers) word.classifier = classifiers.join(';');
  }
  return built;
}

/** Every word, in the order of the topics. Shared by all readers: don't change it. */
export const words: BankWord[] = buildWords();

const wordsById = new Map(words.map((word) => [word.id, word]));
const wordsByThai = new Map(words.map((word) => [word.thai, word]));

export function wordById(id: string): BankWord | null {
  return wordsById.get(id) ?? null;
}

export function findWord(thai: string): BankWord | null {
  return wordsByThai.get(thai.normalize('NFC').trim()) ?? null;
}
