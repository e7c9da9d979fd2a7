import type { BankWord } from '../types';
import { findTaughtWord, taughtWords, wordById } from '../wordBank';
import { menu } from '../words/menu';
import { checkLessons } from './check';
import { levels } from './plan';
import { signsOf, signsTaughtBy } from './spelling';
import type { CourseUnit, Milestone } from './types';

const UNIT_COUNTS = [4, 13, 24, 15, 16, 9, 9, 13];
const WORDS_A_UNIT = { least: 8, most: 13 };
/** Of the words in the examples of what a unit teaches, from the middle of LEVEL_1 on. */
const KNOWN_SHARE = 0.8;
/** The first unit has one more: fewer signs don't spell eight words. */
const NEW_SIGNS = { least: 2, most: 5, first: 6 };
const SCRIPT_LEVEL = 2;
const LETTERS = [...'กขฃคฅฆงจฉชซฌญฎฏฐฑฒณดตถทธนบปผฝพฟภมยรลวศษสหฬอฮ'];

const faults: string[] = [];
const known = new Set<string>();
const readable = new Set<string>();

/** The fewest bank words that make up the pieces, or null. */
function split(pieces: string[], isWhole: (from: number, to: number) => boolean): BankWord[] | null {
  const best: (BankWord[] | null)[] = [[]];
  for (let to = 1; to <= pieces.length; to++) {
    best[to] = null;
    for (let from = 0; from < to; from++) {
      const before = best[from];
      const word = findTaughtWord(pieces.slice(from, to).join(''));
      if (before && word && isWhole(from, to) && (best[to]?.length ?? Infinity) > before.length + 1) {
        best[to] = [...before, word];
      }
    }
  }
  return best[pieces.length];
}

/** A vowel or mark never begins a word. */
const wordsOf = (text: string): BankWord[] =>
  text.split(/[ ๆ]+/).flatMap((part) => {
    const found = split([...part], (_, to) => !/[ะ-ฺ็-๎]/.test(part[to] ?? ''));
    if (!found) faults.push(`"${text}" has words that the bank lacks`);
    return found ?? [];
  });

/** กินข้าว is known to whoever knows กิน and ข้าว. */
function isKnown(word: BankWord): boolean {
  if (known.has(word.id)) return true;
  const { syllables } = word;
  const parts = split(
    syllables.map((syllable) => syllable.thai),
    (from, to) => to - from < syllables.length,
  );
  return parts !== null && parts.every(isKnown);
}

function checkScript(unit: CourseUnit, name: string, isFirst: boolean) {
  const { letters = [], vowels = [], signs = [], toneRule = [] } = unit;
  const fresh = [...letters, ...vowels, ...signs];
  const most = isFirst ? NEW_SIGNS.first : NEW_SIGNS.most;
  if (toneRule.length > 0 ? fresh.length > 0 : fresh.length < NEW_SIGNS.least || fresh.length > most) {
    faults.push(`${name} teaches ${fresh.length} signs and ${toneRule.length} lines of a tone rule`);
  }
  for (const sign of fresh) if (readable.has(sign)) faults.push(`${name} teaches ${sign} again`);
  for (const sign of signsTaughtBy(unit)) readable.add(sign);
  for (const id of unit.words) {
    const { thai, syllables } = wordById(id)!;
    const unread = syllables
      .flatMap((syllable) => signsOf(syllable.thai))
      .filter((sign) => !readable.has(sign));
    if (unread.length > 0) faults.push(`${name}: ${thai} needs ${unread.join(' ')}`);
  }
}

function checkTexts(unit: CourseUnit | Milestone, name: string) {
  const { title, description, outcomes, grammar } = unit;
  const texts = [title, description, ...outcomes];
  if (grammar) texts.push(grammar.title, grammar.formula, grammar.rule);
  if (texts.some(([en, zh]) => !en || !/\p{Script=Han}|\p{Script=Thai}/u.test(zh)))
    faults.push(`${name} lacks a text`);
  if (outcomes.length < 1 || outcomes.length > 3) faults.push(`${name} has ${outcomes.length} outcomes`);
  for (const [thai] of grammar?.examples ?? []) {
    const early = wordsOf(thai).filter((word) => !isKnown(word));
    if (early.length > 0) faults.push(`${name}: "${thai}" needs ${early.map((word) => word.id).join(' ')}`);
  }
}

function checkWords(unit: CourseUnit, name: string) {
  if (unit.words.length < WORDS_A_UNIT.least || unit.words.length > WORDS_A_UNIT.most)
    faults.push(`${name} has ${unit.words.length} words`);
  for (const id of unit.words) {
    if (!wordById(id)) throw new Error(`${name}: the bank has no ${id}`);
    if (known.has(id)) faults.push(`${name}: ${id} is not new`);
    known.add(id);
  }
  for (const id of unit.contrast?.flat() ?? [])
    if (!known.has(id)) faults.push(`${name}: ${id} is not known yet`);
}

test('the plan teaches every word and letter once, and each when it can be understood', () => {
  expect(levels.map(({ units }) => units.length)).toEqual(UNIT_COUNTS);
  const titles = levels.flatMap(({ units }) => units.flatMap((unit) => unit.title));
  expect(titles.filter((title, index) => titles.indexOf(title) !== index)).toEqual([]);

  const shares: number[] = [];
  for (const [level, { units, milestone }] of levels.entries()) {
    for (const [index, unit] of units.entries()) {
      const name = `${level}.${index + 1}`;
      checkWords(unit, name);
      if (level === SCRIPT_LEVEL) checkScript(unit, name, index === 0);
      checkTexts(unit, name);
      if (level === 0 || (level === 1 && index + 1 <= units.length / 2)) continue;
      for (const id of unit.words) {
        const example = wordsOf(wordById(id)!.example.th);
        shares.push(example.filter(isKnown).length / example.length);
      }
    }
    if (milestone) checkTexts(milestone, `The milestone of LEVEL_${level}`);
  }
  // The menu is there to be read with the camera, not to be learnt by heart.
  const isOnMenu = (id: string) => menu.rows.some(([row]) => `w-${row}` === id);
  for (const { id } of taughtWords) if (!known.has(id) && !isOnMenu(id)) faults.push(`${id} is in no unit`);
  for (const letter of LETTERS) if (!readable.has(letter)) faults.push(`Nobody teaches ${letter}`);
  expect(faults).toEqual([]);
  expect(shares.reduce((sum, share) => sum + share, 0) / shares.length).toBeGreaterThanOrEqual(KNOWN_SHARE);
});

test('the lessons written by hand hold together', () => {
  expect(checkLessons()).toEqual([]);
});
