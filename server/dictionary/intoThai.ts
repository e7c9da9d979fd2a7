// English and Chinese into Thai: the longest pieces that a sentence pattern fits, and what is left word by word.
import { findWord } from '../content/wordBank';
import { type GlossLanguage, wordsMeaning, wordUsedAs } from './glosses';
import { SENTENCE_PATTERNS } from './sentencePatterns';

/** Nothing longer is a simple sentence. */
const LONGEST_PIECE = 16;

/** The parts of a pattern that may be single words. */
const PARTS_OF_SPEECH: Record<string, string[]> = {
  noun: ['n', 'pron'],
  verb: ['v'],
  adjective: ['adj'],
  number: ['num'],
  time: ['adv'],
};

function classifierOf(thai: string): string {
  return /\((.+?)\)/.exec(findWord(thai)?.classifier ?? '')?.[1] ?? '';
}

/** Tokens are English words or Chinese characters. */
function createPatternReader(language: GlossLanguage) {
  const join = (tokens: string[]) => tokens.join(language === 'en' ? ' ' : '');
  const known = new Map<string, string | null>();

  /** The Thai for tokens that make up a whole part, such as a "sentence" or an "action". */
  function readPart(name: string, tokens: string[]): string | null {
    const key = `${name} ${join(tokens)}`;
    const remembered = known.get(key);
    if (remembered !== undefined) return remembered;
    const thai =
      wordUsedAs(PARTS_OF_SPEECH[name], join(tokens), language)?.thai ?? readPatterns(name, tokens);
    known.set(key, thai);
    return thai;
  }

  function readPatterns(name: string, tokens: string[]): string | null {
    for (const [pattern, template] of SENTENCE_PATTERNS[language][name] ?? []) {
      const parts = fit(pattern.split(' '), tokens);
      if (parts) return template.replace(/\{(\w+)\}/g, (_, part) => parts[part] ?? classifierOf(parts.noun));
    }
    return null;
  }

  /** The Thai for each part of a pattern, if the pattern fits all tokens. */
  function fit([piece, ...rest]: string[], tokens: string[]): Record<string, string> | null {
    if (piece === undefined) return tokens.length === 0 ? {} : null;
    const part = /^\{(\w+)\}$/.exec(piece)?.[1];
    if (!part) {
      for (const words of piece.split('|')) {
        const length = language === 'en' ? 1 : words.length;
        const others = join(tokens.slice(0, length)) === words && fit(rest, tokens.slice(length));
        if (others) return others;
      }
      return null;
    }
    for (let length = tokens.length - rest.length; length > 0; length--) {
      const others = fit(rest, tokens.slice(length));
      const thai = others && readPart(part.replace(/\d/, ''), tokens.slice(0, length));
      if (thai) return { ...others, [part]: thai };
    }
    return null;
  }

  // What the bank has as a whole comes first: "你好" is more than "you" and "good".
  return (tokens: string[]) => wordsMeaning(join(tokens), language)[0]?.thai ?? readPart('sentence', tokens);
}

const IRREGULAR_FORMS = new Map(
  Object.entries({
    be: 'am is are was were been',
    do: 'does did',
    have: 'has had',
    go: 'went gone',
    eat: 'ate eaten',
    drink: 'drank',
    come: 'came',
    buy: 'bought',
    see: 'saw seen',
    speak: 'spoke',
    know: 'knew',
    make: 'made',
    sleep: 'slept',
    child: 'children',
  }).flatMap(([base, forms]) => forms.split(' ').map((form) => [form, base] as const)),
);

const ENDINGS: [RegExp, string][] = [
  [/s$/, ''],
  [/es$/, ''],
  [/ies$/, 'y'],
  [/ed$/, ''],
  [/ed$/, 'e'],
  [/ing$/, ''],
  [/ing$/, 'e'],
];

/** "cats" gives "cat" and "went" gives "go". */
function baseForm(word: string): string {
  const irregular = IRREGULAR_FORMS.get(word);
  if (irregular) return irregular;
  const isKnown = (candidate: string) => wordsMeaning(candidate, 'en').length > 0;
  if (isKnown(word)) return word;
  const stems = ENDINGS.flatMap(([ending, rest]) => (ending.test(word) ? word.replace(ending, rest) : []));
  return stems.find((stem) => stem.length > 1 && isKnown(stem)) ?? word;
}

function readEnglish(clause: string): string[] {
  const spelledOut = clause
    .toLowerCase()
    .replace(/[’']m\b/g, ' am')
    .replace(/[’']re\b/g, ' are')
    .replace(/(?<=\b(?:it|he|she|that|what|where|who))[’']s\b/g, ' is')
    .replace(/[’']ll\b/g, ' will')
    .replace(/[’']d like\b/g, ' would like')
    .replace(/\bcan[’']t\b|\bcannot\b/g, 'can not')
    .replace(/\bwon[’']t\b/g, 'will not')
    .replace(/n[’']t\b/g, ' not');
  return (spelledOut.match(/[\p{L}\d'’]+/gu) ?? []).map(baseForm);
}

const readChinese = (clause: string) => clause.match(/[a-z\d]+|[\p{L}]/giu) ?? [];

const WITHOUT_THAI_WORD = ['a', 'an', 'the', 'be', 'do', 'to', 'of', 'it'];

const THAI_LETTERS = new Map(
  [...'bcdfghjklmnopqrstuvwxyzaei'].map((letter, i) => [letter, [...'บคดฟกฮจคลมนอปครสทูววซยซาีิ'][i]]),
);

/** Names, and English words that the bank lacks. */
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

/** One clause, without punctuation. Empty when no word of it is known. */
export function clauseIntoThai(clause: string, language: GlossLanguage): string {
  const tokens = language === 'en' ? readEnglish(clause) : readChinese(clause);
  const read = createPatternReader(language);
  let thai = '';
  for (let start = 0; start < tokens.length;) {
    if (WITHOUT_THAI_WORD.includes(tokens[start]) && !read(tokens.slice(start))) {
      start++;
      continue;
    }
    let end = Math.min(tokens.length, start + LONGEST_PIECE);
    while (end > start + 1 && !read(tokens.slice(start, end))) end--;
    const piece = tokens.slice(start, end);
    thai += read(piece) ?? spellInThai(piece.join(''));
    start = end;
  }
  return thai;
}
