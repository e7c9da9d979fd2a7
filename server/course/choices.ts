// Wrong answers for questions that nobody wrote by hand. The same question always gets the same ones, so that a unit's
// content stands still.
import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { meanTheSame } from '../content/course/meanings';
import { taughtPicture, taughtSense } from '../content/course/taught';
import type { BankWord } from '../content/types';
import { wordById } from '../content/wordBank';
import { shuffled } from '../steadyChance';
import { courseLevels, findUnit, type ListedUnit } from './catalogue';

const pictureDigests = new Map<string, string>();

/** Words that mean the same share a picture, each with a file of its own. */
function pictureDigest(wordId: string): string {
  const address = taughtPicture(wordId);
  if (!address) return wordId;
  const known = pictureDigests.get(wordId);
  if (known) return known;
  const file = join(__dirname, '../content/pictures', address.split('/').at(-1)!);
  const digest = createHash('sha256').update(readFileSync(file)).digest('hex');
  pictureDigests.set(wordId, digest);
  return digest;
}

/** Most people say รถ and ลด alike. */
export const soundsLike = (a: Pick<BankWord, 'ipa'>, b: Pick<BankWord, 'ipa'>): boolean =>
  a.ipa.replaceAll('r', 'l') === b.ipa.replaceAll('r', 'l');

/** Whether the two can't be choices side by side: one would do for the other. */
export function areTooAlike(a: BankWord, b: BankWord): boolean {
  if (a.id === b.id || soundsLike(a, b)) return true;
  return meanTheSame(a, b) || pictureDigest(a.id) === pictureDigest(b.id);
}

/** Where wrong answers come from. */
export interface WordPool {
  /** Words of the same unit. They come first: one that was learned long ago is too easy to tell apart. */
  fresh: readonly BankWord[];
  known: readonly BankWord[];
}

/** The first words that can stand beside the right one and each other. */
function firstApart(right: BankWord, candidates: readonly BankWord[], count: number): string[] {
  const chosen: BankWord[] = [];
  for (const word of candidates) {
    if (chosen.length === count) break;
    if (![right, ...chosen].some((other) => areTooAlike(other, word))) chosen.push(word);
  }
  return chosen.map(({ thai }) => thai);
}

/** Words of the same kind, as far as there are any: a verb among nouns gives itself away, and so does a month among animals. */
export function wrongWords(right: BankWord, { fresh, known }: WordPool, count = 3): string[] {
  const { pos, domain } = taughtSense(right);
  const isSameKind = (word: BankWord) => taughtSense(word).pos === pos;
  const isSameField = (word: BankWord) => taughtSense(word).domain === domain;
  const candidates = [fresh, known].flatMap((words) => {
    const mixed = shuffled(words, right.id, ({ id }) => id);
    return [...mixed.filter(isSameField), ...mixed.filter((word) => !isSameField(word))];
  });
  const inOrder = [...candidates.filter(isSameKind), ...candidates.filter((word) => !isSameKind(word))];
  return firstApart(right, inOrder, count);
}

const vowelOf = (ipa: string) =>
  /[aeiouʉəɛɔ]+/.exec(ipa.normalize('NFD').replace(/[\u0300-\u036f]/g, ''))?.[0];

/** How much two words of the same length share to the ear. */
function soundLikeness(a: BankWord, b: BankWord): number {
  if (a.syllables.length !== b.syllables.length) return 0;
  const shared = a.syllables.flatMap((syllable, index) => {
    const other = b.syllables[index];
    return [
      syllable.initial === other.initial,
      vowelOf(syllable.ipa) === vowelOf(other.ipa),
      syllable.finalSound === other.finalSound,
      syllable.tone === other.tone,
    ];
  });
  return 1 + shared.filter(Boolean).length;
}

/** Words that sound like the right one: among others, one syllable would be enough to find it. */
export function wrongByEar(right: BankWord, { fresh, known }: WordPool): string[] {
  const candidates = shuffled([...fresh, ...known], right.id, ({ id }) => id);
  const likestFirst = candidates.toSorted((a, b) => soundLikeness(right, b) - soundLikeness(right, a));
  return firstApart(right, likestFirst, 3);
}

const REMEMBERED_UNITS = 5;

/** What the learner knows from the units before this one; the latest first. */
export function wordsBefore({ requiredUnitId }: ListedUnit): BankWord[] {
  const known: BankWord[] = [];
  let unit = requiredUnitId ? findUnit(requiredUnitId) : null;
  for (let count = 0; unit && count < REMEMBERED_UNITS; count++) {
    if ('words' in unit.plan) known.push(...unit.plan.words.map((id) => wordById(id)!));
    unit = unit.requiredUnitId ? findUnit(unit.requiredUnitId) : null;
  }
  return known;
}

/** The units that a milestone reviews: those of its level. */
export const reviewedBy = ({ level }: ListedUnit): ListedUnit[] =>
  courseLevels.find(({ id }) => id === level)!.units.filter(({ kind }) => kind === 'unit');
