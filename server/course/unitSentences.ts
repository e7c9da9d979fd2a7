// Which sentences the made lessons of a unit practise: its own phrases first, then examples that use its new words and
// as few as possible that come later.
import { taughtExample } from '../content/course/taught';
import type { GrammarPoint } from '../content/course/types';
import type { BankWord } from '../content/types';
import { findTaughtWord, taughtWords, wordById } from '../content/wordBank';
import { courseLevels, findUnit, type ListedUnit } from './catalogue';
import { isPolite, type Sentence, usableSentences } from './sentenceSteps';

const SENTENCES_A_UNIT = 5;

/** All that was taught on the way to the end of this unit. */
function wordsUntil(unit: ListedUnit): Set<BankWord> {
  const known = new Set<BankWord>();
  for (let at: ListedUnit | null = unit; at; at = at.requiredUnitId ? findUnit(at.requiredUnitId) : null) {
    if ('words' in at.plan) for (const id of at.plan.words) known.add(wordById(id)!);
  }
  return known;
}

/** กินข้าว is known to whoever knows กิน and ข้าว. */
export function isKnown(word: BankWord, known: ReadonlySet<BankWord>): boolean {
  if (known.has(word)) return true;
  const parts = word.syllables.map(({ thai }) => findTaughtWord(thai));
  return parts.length > 1 && parts.every((part) => part !== null && known.has(part));
}

const phrasesOf = ({ grammar }: { grammar?: GrammarPoint }) => usableSentences(grammar?.examples ?? []);

let examples: Sentence[] | null = null;

/** Of the whole bank and of all units, cut into words once. */
const allExamples = () =>
  (examples ??= usableSentences([
    ...taughtWords.map(taughtExample),
    ...courseLevels.flatMap(({ units }) => units.flatMap(({ plan }) => plan.grammar?.examples ?? [])),
  ]));

const withoutManners = ({ words }: Sentence) =>
  words
    .filter((word) => !isPolite(word))
    .map(({ id }) => id)
    .join(' ');

export interface UnitSentences {
  chosen: Sentence[];
  /** These lend their meanings and sounds as wrong answers. */
  others: Sentence[];
}

export function sentencesOf(unit: ListedUnit): UnitSentences {
  if (!('words' in unit.plan)) return { chosen: [], others: [] };
  const own = phrasesOf(unit.plan);
  const fresh = new Set(unit.plan.words.map((id) => wordById(id)!));
  const known = wordsUntil(unit);
  const strange = ({ words }: Sentence) => words.filter((word) => !isKnown(word, known)).length;
  const candidates = allExamples().filter(({ words }) => words.some((word) => fresh.has(word)));

  const chosen = own.slice(0, SENTENCES_A_UNIT);
  while (chosen.length < SENTENCES_A_UNIT) {
    const said = new Set(chosen.map(withoutManners));
    const used = new Set(chosen.flatMap(({ words }) => words));
    const usesNew = ({ words }: Sentence) =>
      words.filter((word) => fresh.has(word) && !used.has(word)).length;
    const [best] = candidates
      .filter((each) => !said.has(withoutManners(each)))
      .toSorted(
        (a, b) => strange(a) - strange(b) || usesNew(b) - usesNew(a) || a.words.length - b.words.length,
      );
    if (!best) break;
    chosen.push(best);
  }
  const understood = candidates.filter((each) => strange(each) === 0);
  return { chosen, others: [...chosen, ...understood.filter((each) => !chosen.includes(each))] };
}
