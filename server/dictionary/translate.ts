// A plain translator: sentences of the bank as a whole, anything else word by word.
import { findWord, words } from '../content/wordBank';
import { segmentThai } from '../speech/segmentThai';
import { readWord, splitSyllables } from '../speech/thaiSyllables';
import { type GlossLanguage, glossesOf, LONGEST_CHINESE_GLOSS, wordsMeaning } from './glosses';

export type Language = GlossLanguage | 'th';

const LONGEST_ENGLISH_PHRASE = 4;

function sentenceKey(text: string): string {
  return text.toLowerCase().replace(/[\s\p{P}]+/gu, '');
}

function indexSentences(from: Language, to: Language): ReadonlyMap<string, string> {
  return new Map(words.map(({ example }) => [sentenceKey(example[from]), example[to]]));
}

const sentences = {
  th: { zh: indexSentences('th', 'zh'), en: indexSentences('th', 'en') },
  zh: indexSentences('zh', 'th'),
  en: indexSentences('en', 'th'),
};

/** Particles that only make a sentence polite have nothing to stand for them. */
const UNSPOKEN = ['ครับ', 'ค่ะ', 'คะ', 'นะ', 'ๆ'];

function wordsFromThai(text: string, to: GlossLanguage): string {
  const parts = segmentThai(text)
    .filter((token) => !UNSPOKEN.includes(token.text))
    .map(({ text: part, kind }) => {
      if (kind !== 'word') return kind === 'other' ? part.trim() : part;
      const word = findWord(part);
      return word
        ? glossesOf(word, to)[0]
        : readWord(splitSyllables(part) ?? [])
            .normalize('NFD')
            .replace(/\p{M}/gu, '');
    })
    .filter(Boolean);
  const joined = parts.join(to === 'en' ? ' ' : '').replace(/\s+(?=[\p{P}\n])|(?<=\n) /gu, '');
  return joined.charAt(0).toUpperCase() + joined.slice(1);
}

/** An ending counts only after a stem: "is" is no plural of "i". */
const ENGLISH_ENDINGS = [/$/, /(?<=...)s$/, /(?<=...)es$/, /(?<=...)e?d$/, /(?<=...)ing$/];

function fromEnglishPhrase(phrase: string): string | undefined {
  for (const ending of ENGLISH_ENDINGS) {
    const found = ending.test(phrase) && wordsMeaning(phrase.replace(ending, ''), 'en')[0];
    if (found) return found.thai;
  }
  return undefined;
}

const WITHOUT_THAI_WORD = ['a', 'an', 'the', 'is', 'are', 'am', 'to', 'of', 'do', 'does', 'my', 'your'];

function fromEnglishToken(token: string): string {
  if (token === '\n') return token;
  if (!/[\p{L}\d]/u.test(token)) return /[,.;:!?]/.test(token) ? ' ' : '';
  return WITHOUT_THAI_WORD.includes(token.toLowerCase()) ? '' : spellInThai(token);
}

function fromEnglish(text: string): string {
  const tokens = text.match(/[\p{L}\d']+|\n|[^\p{L}\d'\n]+/gu) ?? [];
  const thai: string[] = [];
  for (let i = 0; i < tokens.length;) {
    // Every second token stands between words.
    let taken = 2 * LONGEST_ENGLISH_PHRASE - 1;
    const phrase = () =>
      fromEnglishPhrase(
        tokens
          .slice(i, i + taken)
          .join('')
          .toLowerCase(),
      );
    while (taken > 1 && !phrase()) taken -= 2;
    thai.push(phrase() ?? fromEnglishToken(tokens[i]));
    i += taken;
  }
  return thai.join('');
}

function fromChinese(text: string): string {
  const thai: string[] = [];
  for (let i = 0; i < text.length;) {
    let taken = Math.min(LONGEST_CHINESE_GLOSS, text.length - i);
    while (taken > 0 && !wordsMeaning(text.slice(i, i + taken), 'zh')[0]) taken--;
    if (taken > 0) thai.push(wordsMeaning(text.slice(i, i + taken), 'zh')[0].thai);
    else if (/[\p{P}\s]/u.test(text[i])) thai.push(text[i] === '\n' ? '\n' : ' ');
    else if (/[a-z\d]/i.test(text[i])) thai.push(spellInThai(text[i]));
    i += taken || 1;
  }
  return thai.join('');
}

const THAI_LETTERS = new Map(
  [...'bcdfghjklmnopqrstuvwxyzaei'].map((letter, i) => [letter, [...'บคดฟกฮจคลมนอปครสทูววซยซาีิ'][i]]),
);

/** Names, and words that the bank lacks. */
function spellInThai(word: string): string {
  const letters = word
    .toLowerCase()
    .replace(/(.)\1/g, '$1')
    .replace(/[^a-z\d]/g, '');
  return letters.replace(/[a-z]/g, (letter, at: number) => {
    const needsCarrier = 'aeiu'.includes(letter) && (at === 0 || 'aeiou'.includes(letters[at - 1]));
    return (needsCarrier ? 'อ' : '') + THAI_LETTERS.get(letter);
  });
}

/** Empty when no word of it can be translated. One side is always Thai. */
export function translate(text: string, from: Language, to: Language): string {
  const key = sentenceKey(text);
  if (from === 'th') {
    if (to === 'th') return text;
    return sentences.th[to].get(key) ?? wordsFromThai(text, to);
  }
  const known = sentences[from].get(key);
  return known ?? (from === 'en' ? fromEnglish(text) : fromChinese(text)).replace(/ +/g, ' ').trim();
}
