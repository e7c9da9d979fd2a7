// A plain translator: sentences of the bank as a whole, anything else by simple patterns or word by word.
import type { TranslateLanguage } from '../../src/features/words/types';
import { findWord, words } from '../content/wordBank';
import { segmentThai } from '../speech/segmentThai';
import { readWord, splitSyllables } from '../speech/thaiSyllables';
import { typedThai } from '../thai/typedThai';
import { phrasebook } from '../tutor/phrasebook';
import { REQUESTS } from '../tutor/requestLines';
import { spelledOut } from './englishWords';
import { type GlossLanguage, mainGloss, wordsMeaning } from './glosses';
import { clauseIntoThai } from './intoThai';

/** The same with and without "please". */
function sentenceKey(text: string): string {
  return spelledOut(text)
    .replace(/^please (?=\w)|(?<=\w),? please(?=\W*$)/g, '')
    .replace(/[\s\p{P}]+/gu, '');
}

/** What Tiko knows to say, where one says it in whole sentences: "left" isn't always "turn left". */
function knownSentences(language: GlossLanguage): [string, string][] {
  return [...phrasebook, ...REQUESTS].flatMap(([thai, en, zh]) => {
    const texts = (language === 'en' ? en : zh).split('|');
    const isSentence = (text: string, index: number) =>
      index === 0 || (language === 'en' ? text.split(' ').length > 2 : text.length > 3);
    const bare = thai.replace(/ครับ\/คะ|ครับ\/ค่ะ/g, '').replaceAll('ผม/ฉัน', 'ฉัน');
    return texts.filter(isSentence).map((text): [string, string] => [sentenceKey(text), bare]);
  });
}

function indexSentences(from: TranslateLanguage, to: TranslateLanguage): ReadonlyMap<string, string> {
  const known = from === 'th' ? [] : knownSentences(from);
  return new Map([
    ...known,
    ...words.map(({ example }) => [sentenceKey(example[from]), example[to]] as const),
  ]);
}

const sentences = {
  th: { zh: indexSentences('th', 'zh'), en: indexSentences('th', 'en') },
  zh: indexSentences('zh', 'th'),
  en: indexSentences('en', 'th'),
};

/** Particles that only make a sentence polite have nothing to stand for them. */
const UNSPOKEN = ['ครับ', 'ค่ะ', 'คะ', 'จ้ะ', 'นะ', 'สิ', 'เนอะ', 'ๆ'];

/** Where the dictionary only describes the word, or gives its basic form. */
const IN_ENGLISH_SENTENCES: Record<string, string> = {
  ไหม: '?',
  มั้ย: '?',
  เหรอ: '?',
  เป็น: 'is',
  คือ: 'is',
  อยู่: 'is',
};

/** After a verb. */
const ENGLISH_OBJECTS: Record<string, string> = { I: 'me', he: 'him', she: 'her', we: 'us', they: 'them' };

/** What these mean beside food. */
const IN_DISHES: Record<string, Record<GlossLanguage, string>> = {
  หมู: { en: 'pork', zh: '猪肉' },
  ใส่: { en: 'with', zh: '加' },
};

function isAboutFood(thai: string): boolean {
  const domain = findWord(thai)?.senses[0].domain;
  return (domain === 'food' || domain === 'cooking') && !(thai in IN_DISHES);
}

function wordsFromThai(text: string, to: GlossLanguage): string {
  // What shortens a word or a list, and น. after a time, has nothing to stand for it.
  const tokens = segmentThai(text.replace(/ฯลฯ|ฯ|(?<=\d)\s*น\.(?!\S)/g, ' '));
  const isDish = tokens.some((token) => isAboutFood(token.text));
  const thaiWords = tokens.filter((token) => token.kind === 'word');
  if (thaiWords.length > 0 && !thaiWords.some((token) => findWord(token.text))) return '';
  const parts = tokens
    .filter((token) => !UNSPOKEN.includes(token.text))
    .map(({ text: part, kind }, index, spoken) => {
      if (kind !== 'word') return kind === 'other' ? part.trim() : part;
      if (to === 'en' && part in IN_ENGLISH_SENTENCES) return IN_ENGLISH_SENTENCES[part];
      if (isDish && part in IN_DISHES) return IN_DISHES[part][to];
      const word = findWord(part);
      if (!word) {
        return readWord(splitSyllables(part) ?? [])
          .normalize('NFD')
          .replace(/\p{M}/gu, '');
      }
      const gloss = mainGloss(word, to);
      const isAfterVerb = index > 0 && findWord(spoken[index - 1].text)?.senses[0].pos === 'v';
      return (isAfterVerb && ENGLISH_OBJECTS[gloss]) || gloss;
    })
    .filter(Boolean);
  const joined = parts.join(to === 'en' ? ' ' : '').replace(/\s+(?=[\p{P}\n])|(?<=\n) /gu, '');
  return joined.charAt(0).toUpperCase() + joined.slice(1);
}

/** Words with a capital, in English not at the beginning of a sentence, where every word has one. */
function namesIn(text: string, language: GlossLanguage): string[] {
  const isInside = language === 'en' ? /(?<!(?:^|[.!?\n])[^\p{L}\d]*)\b\p{Lu}\p{Ll}+/gu : /\b\p{Lu}\p{Ll}+/gu;
  return (text.match(isInside) ?? []).map((name) => name.toLowerCase());
}

/** Sentences that the bank has, also as parts of a longer text; everything else by its clauses. */
function wordsIntoThai(text: string, from: GlossLanguage): string {
  const names = namesIn(text, from);
  const clauses = text
    .replace(/,(?= please\b)/gi, '')
    .split(/([\n.,;:!?，。；：！？、]+)/)
    .map((part, index) => {
      if (index % 2 === 1) return part.includes('\n') ? '\n' : ' ';
      return sentences[from].get(sentenceKey(part)) ?? clauseIntoThai(part, from, names);
    });
  return clauses.includes(null) ? '' : clauses.join('').trim();
}

/** Whether it is a sentence or a word of the bank. */
export function isInBank(text: string, from: TranslateLanguage): boolean {
  if (from !== 'th') return sentences[from].has(sentenceKey(text)) || wordsMeaning(text, from).length > 0;
  return sentences.th.en.has(sentenceKey(typedThai(text))) || findWord(text) !== null;
}

/**
 * Empty for what it can't translate: from Thai when it knows no word at all, into Thai when it lacks a single one, since
 * a learner can't see the gap. One side is always Thai.
 */
export function translate(text: string, from: TranslateLanguage, to: TranslateLanguage): string {
  if (from !== 'th') return sentences[from].get(sentenceKey(text)) ?? wordsIntoThai(text, from);
  const thai = typedThai(text);
  return to === 'th' ? thai : (sentences.th[to].get(sentenceKey(thai)) ?? wordsFromThai(thai, to));
}
