// Entries for Thai words that the bank lacks, as a model would guess them. Their ids hold the word itself, so that they
// can be saved without storing anything else.
import type { BankWord } from '../content/types';
import { findWord, wordById } from '../content/wordBank';
import { letOthersIn } from '../session';
import { segmentThai } from '../speech/segmentThai';
import { readWord, splitSyllables } from '../speech/thaiSyllables';
import { typedThai } from '../thai/typedThai';
import { type GlossLanguage, mainGloss } from './glosses';
import { nearWords } from './nearWords';
import { translate } from './translate';
import { type WrittenEntry, writtenEntry } from './writtenEntries';

const ID_PREFIX = 'ai-';
const MAX_WORD_LENGTH = 100;

export function isGuessedId(id: string): boolean {
  return id.startsWith(ID_PREFIX);
}

function guessedId(thai: string): string {
  return ID_PREFIX + Buffer.from(thai, 'utf8').toString('base64url');
}

/** The id that a text has in the dictionary, without working its entry out. */
export function globalIdOf(thai: string): string {
  return findWord(thai)?.id ?? guessedId(typedThai(thai));
}

function guessMeaning(thai: string, language: GlossLanguage): string {
  const parts = segmentThai(thai).filter((token) => token.kind === 'word');
  if (parts.some((part) => findWord(part.text)) && parts.length > 1) return translate(thai, 'th', language);
  const [similar] = nearWords(thai);
  if (!similar) return language === 'en' ? 'a name or a rare word' : '专有名词或生僻词';
  const meaning = mainGloss(similar, language);
  return language === 'en' ? `probably "${meaning}"` : `可能是「${meaning}」`;
}

const MOST_KEPT_GUESSES = 10_000;

/** By the word. A guess takes milliseconds, and a search through somebody's lists needs hundreds at each letter. */
const keptGuesses = new Map<string, { zh: string; en: string }>();

function guessMeanings(thai: string): { zh: string; en: string } {
  const kept = keptGuesses.get(thai);
  if (kept) return kept;
  const guessed = { zh: guessMeaning(thai, 'zh'), en: guessMeaning(thai, 'en') };
  keptGuesses.set(thai, guessed);
  if (keptGuesses.size > MOST_KEPT_GUESSES) keptGuesses.delete(keptGuesses.keys().next().value!);
  return guessed;
}

/** Whether an entry could be about this text. */
export function canGuess(thai: string): boolean {
  return /[\u0e01-\u0e2e]/.test(thai) && thai.length <= MAX_WORD_LENGTH;
}

/** Null for a text that no entry could be about. */
export function guessWord(text: string): BankWord | null {
  const thai = typedThai(text);
  if (!canGuess(thai)) return null;
  const known = findWord(thai);
  // Saved before the bank had it.
  if (known) return { ...known, id: guessedId(thai) };
  const readings = segmentThai(thai)
    .filter((token) => token.kind === 'word')
    .map((token) => splitSyllables(token.text));
  const syllables = readings.includes(null) ? [] : readings.flatMap((reading) => reading ?? []);
  const { senses, ...written }: Partial<WrittenEntry> = writtenEntry(thai) ?? {};
  return {
    id: guessedId(thai),
    thai,
    ipa: readWord(syllables),
    syllables,
    // Only when somebody asks: most of the work is in it.
    get senses() {
      return senses ?? [{ pos: 'n', ...guessMeanings(thai) }];
    },
    example: {
      th: `คำว่า${thai}แปลว่าอะไร`,
      zh: `「${thai}」是什么意思？`,
      en: `What does "${thai}" mean?`,
    },
    ...written,
  };
}

export function findOrGuess(thai: string): BankWord | null {
  return findWord(thai) ?? guessWord(thai);
}

/** The word itself, without working its entry out. */
export function thaiOfGlobalId(id: string): string | null {
  if (!isGuessedId(id)) return wordById(id)?.thai ?? null;
  return Buffer.from(id.slice(ID_PREFIX.length), 'base64url').toString('utf8');
}

/** Whether the dictionary has an entry with this id, without working it out. */
export function isWordId(id: string): boolean {
  const thai = thaiOfGlobalId(id);
  return thai !== null && (!isGuessedId(id) || canGuess(typedThai(thai)));
}

/** Every word that the dictionary shows can be found again by the id that it was shown with. */
export function wordByGlobalId(id: string): BankWord | null {
  return isGuessedId(id) ? guessWord(thaiOfGlobalId(id)!) : wordById(id);
}

/** The same for one of many words, whose guesses together would keep others waiting for seconds. */
export async function wordInTurn(id: string): Promise<BankWord | null> {
  if (isGuessedId(id) && !keptGuesses.has(typedThai(thaiOfGlobalId(id)!))) await letOthersIn();
  return wordByGlobalId(id);
}
