// Entries for Thai words that the bank lacks, as a model would guess them. Their ids hold the word itself, so that they
// can be saved without storing anything else.
import type { BankWord } from '../content/types';
import { findWord, wordById } from '../content/wordBank';
import { segmentThai } from '../speech/segmentThai';
import { readWord, splitSyllables } from '../speech/thaiSyllables';
import { glossesOf, type GlossLanguage } from './glosses';
import { nearWords } from './nearWords';

const ID_PREFIX = 'ai-';
const MAX_WORD_LENGTH = 100;

export function isGuessedId(id: string): boolean {
  return id.startsWith(ID_PREFIX);
}

function guessMeaning(thai: string, language: GlossLanguage): string {
  const parts = segmentThai(thai).filter((token) => token.kind === 'word');
  const known = parts.map((part) => findWord(part.text));
  if (known.length > 0 && known.every((word) => word !== null)) {
    return known.map((word) => glossesOf(word, language)[0]).join(language === 'en' ? ' ' : '');
  }
  const [similar] = nearWords(thai);
  if (!similar) return language === 'en' ? 'a name or a rare word' : '专有名词或生僻词';
  const meaning = glossesOf(similar, language)[0];
  return language === 'en' ? `probably "${meaning}"` : `可能是“${meaning}”`;
}

/** Null for a text that no entry could be about. */
export function guessWord(text: string): BankWord | null {
  const thai = text.normalize('NFC').trim();
  if (!/[\u0e01-\u0e2e]/.test(thai) || thai.length > MAX_WORD_LENGTH) return null;
  const readings = segmentThai(thai)
    .filter((token) => token.kind === 'word')
    .map((token) => splitSyllables(token.text));
  const syllables = readings.includes(null) ? [] : readings.flatMap((reading) => reading ?? []);
  const zh = guessMeaning(thai, 'zh');
  const en = guessMeaning(thai, 'en');
  return {
    id: ID_PREFIX + Buffer.from(thai, 'utf8').toString('base64url'),
    thai,
    ipa: readWord(syllables),
    syllables,
    senses: [{ pos: 'n', zh, en }],
    example: {
      th: `คำว่า${thai}แปลว่าอะไร`,
      zh: `“${thai}”是什么意思？`,
      en: `What does "${thai}" mean?`,
    },
  };
}

export function findOrGuess(thai: string): BankWord | null {
  return findWord(thai) ?? guessWord(thai);
}

/** Every word that the dictionary shows can be found again by the id that it was shown with. */
export function wordByGlobalId(id: string): BankWord | null {
  if (!isGuessedId(id)) return wordById(id);
  return guessWord(Buffer.from(id.slice(ID_PREFIX.length), 'base64url').toString('utf8'));
}
