// A plain translator: sentences of the bank as a whole, anything else by simple patterns or word by word.
import type { TranslateLanguage } from '../../src/features/words/types';
import { findWord, words } from '../content/wordBank';
import { segmentThai } from '../speech/segmentThai';
import { readWord, splitSyllables } from '../speech/thaiSyllables';
import { POLITE_ENDINGS } from '../thai/spokenWords';
import { typedThai } from '../thai/typedThai';
import { inChineseOrder } from './chineseOrder';
import { toHans } from './chineseScripts';
import { readChinese } from './chineseWords';
import { type GlossLanguage, mainGloss, wordsMeaning } from './glosses';
import { fromThai } from './sentences/fromThai';
import { intoThai } from './sentences/intoThai';
import { knownSentence } from './sentences/knownSentences';

const sentenceKey = (text: string): string => text.replace(/[\s\p{P}]+/gu, '');

const examples = new Map(words.map(({ example }) => [sentenceKey(example.th), example]));

/** Particles that only make a sentence polite have nothing to stand for them. */
const UNSPOKEN = [...POLITE_ENDINGS, 'นะ', 'สิ', 'เนอะ', 'หรอก', 'ล่ะ', 'แหละ', 'น่ะ', 'ๆ'];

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
  ขอ: { en: "I'd like", zh: '请给我' },
  จาน: { en: 'plate', zh: '盘' },
};

function isAboutFood(thai: string): boolean {
  const domain = findWord(thai)?.senses[0].domain;
  return (domain === 'food' || domain === 'cooking') && !(thai in IN_DISHES);
}

const tellsSomething = (thai: string): boolean =>
  !isAboutFood(thai) &&
  !(thai in IN_DISHES) &&
  !['n', 'num', 'adj', 'classifier'].includes(findWord(thai)?.senses[0].pos ?? 'n');

function wordsFromThai(text: string, to: GlossLanguage): string {
  // What shortens a word or a list, and น. after a time, has nothing to stand for it.
  const tokens = segmentThai(text.replace(/ฯลฯ|ฯ|(?<=\d)\s*น\.(?!\S)/g, ' '));
  const isDish = tokens.some((token) => isAboutFood(token.text));
  const thaiWords = tokens.filter((token) => token.kind === 'word');
  if (thaiWords.length > 0 && !thaiWords.some((token) => findWord(token.text))) return '';
  const isDenied = tokens.some((token) => token.text.startsWith('ไม่'));
  const spoken = tokens.filter(
    // "At all" it only is where something isn't.
    ({ text: part }) => !UNSPOKEN.includes(part) && (part !== 'เลย' || isDenied),
  );
  const glossOf = ({ text: part, kind }: (typeof spoken)[0], index: number): string => {
    if (kind !== 'word') return kind === 'other' ? part.trim() : part;
    if (to === 'en' && part in IN_ENGLISH_SENTENCES) return IN_ENGLISH_SENTENCES[part];
    if (isDish && part in IN_DISHES) return IN_DISHES[part][to];
    const word = findWord(part);
    if (!word) {
      return readWord(splitSyllables(part) ?? [])
        .normalize('NFD')
        .replace(/\p{M}/gu, '');
    }
    const isVerb = (at: number) => findWord(spoken[at]?.text ?? '')?.senses[0].pos === 'v';
    // ไม่ได้ไป is "did not go", ไปไม่ได้ "cannot go".
    if (part === 'ไม่ได้' && !isVerb(index + 1)) return to === 'en' ? 'cannot' : '不能';
    if (part === 'ได้' && index > 0 && !isVerb(index + 1)) return to === 'en' ? 'can' : '可以';
    // Without anything before it that could be somebody's, it is a thing.
    if (part === 'ของ' && (index === 0 || isVerb(index - 1))) return to === 'en' ? 'things' : '东西';
    const gloss = mainGloss(word, to);
    return (isVerb(index - 1) && ENGLISH_OBJECTS[gloss]) || gloss;
  };
  const parts = spoken.map((token, index) => ({ thai: token.text, gloss: glossOf(token, index) }));
  const glosses = to === 'zh' ? inChineseOrder(parts) : parts.map(({ gloss }) => gloss);
  // "He · give · money · me" shows that nobody understood the sentence; names and dishes are more than their words.
  const isSentence = thaiWords.length > 1 && thaiWords.some((token) => tellsSomething(token.text));
  const joined = glosses
    .filter((gloss) => gloss?.trim())
    .join(isSentence ? ' · ' : to === 'en' ? ' ' : '')
    .replace(/\s+(?=(?!·)[\p{P}\n])|(?<=\n) /gu, '');
  return joined.charAt(0).toUpperCase() + joined.slice(1);
}

/** Chinese in either script, and with the words that the bank has. */
const asKnown = (text: string, from: GlossLanguage): string =>
  from === 'zh' ? readChinese(toHans(text)) : text;

/** Whether it is a sentence or a word of the bank. */
export function isInBank(text: string, from: TranslateLanguage): boolean {
  if (from !== 'th') {
    const known = asKnown(text, from);
    return knownSentence(known, from) !== undefined || wordsMeaning(known, from).length > 0;
  }
  return examples.has(sentenceKey(typedThai(text))) || findWord(text) !== null;
}

/**
 * Empty for what it can't translate: from Thai when it knows no word at all, into Thai when it lacks a single one, since
 * a learner can't see the gap. One side is always Thai.
 */
export function translate(text: string, from: TranslateLanguage, to: TranslateLanguage): string {
  if (from !== 'th') return intoThai(asKnown(text, from), from) ?? '';
  const thai = typedThai(text);
  if (to === 'th') return thai;
  return examples.get(sentenceKey(thai))?.[to] ?? fromThai(thai, to) ?? wordsFromThai(thai, to);
}
