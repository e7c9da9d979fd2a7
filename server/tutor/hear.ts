// What a learner's text is, however it is written: as the rules read it, and in which language.
import { words } from '../content/wordBank';
import { toHans } from '../dictionary/chineseScripts';
import { readChinese } from '../dictionary/chineseWords';
import { spelledOut } from '../dictionary/englishWords';
import type { GlossLanguage } from '../dictionary/glosses';
import { rewrite, type Rewriting } from '../dictionary/rewrite';
import { typedThai } from '../thai/typedThai';
import { withoutToneMarks } from './readings';
import { scenes } from './scenes';

export interface Heard {
  /** As typed; Chinese in Simplified script. */
  text: string;
  /** In lower case, without contractions and punctuation. */
  plain: string;
  /** "roman" is Thai in Latin letters. */
  language: 'thai' | 'roman' | 'english' | 'chinese' | 'none';
}

/** In a chat few type apostrophes, or all letters. */
const CHAT_SPELLINGS: Rewriting[] = [
  [/\bcant\b/g, 'can not'],
  [/\bdont\b/g, 'do not'],
  [/\b(is|are|was|does|did|has|have|would|could|should)nt\b/g, '$1 not'],
  [/\bim\b/g, 'i am'],
  [/\b(you|they)re\b/g, '$1 are'],
  [/\b(it|that|what|where|who|how|there|he|she|name)['’]?s\b/g, '$1 is'],
  [/\br u\b/g, 'are you'],
  [/\bu\b/g, 'you'],
  [/\bw(?:a|u|h)t\b(?= (?:is|are|do|does|did|can|should)\b)/g, 'what'],
  [/\bwanna\b/g, 'want to'],
  [/\b(?:pls|plz|plse)\b/g, 'please'],
  [/\b(?:thx|thnx|tnx)\b/g, 'thanks'],
  [/\bbtw\b/g, ''],
  [/\b(?:yeah|yep|yup|yea)\b/g, 'yes'],
  [/\b(?:nope|nah)\b/g, 'no'],
  [/\bnot (?:so |too )?bad\b/g, 'good'],
  [/\bfavorite\b/g, 'favourite'],
  [/\bfrm\b/g, 'from'],
  [/\bnite\b/g, 'night'],
  [/\btai (?=food|language|people|massage|tea|word|girl)/g, 'thai '],
];

/** In lower case, without contractions and punctuation. */
export function plainText(text: string): string {
  return rewrite(spelledOut(text), CHAT_SPELLINGS)
    .replace(/[^\p{L}\p{M}\p{N}ๆ]+/gu, ' ')
    .trim();
}

export const latinWords = (text: string): string[] => text.toLowerCase().match(/[a-z]+/g) ?? [];

const lowerCaseWords = (text: string): string[] => text.match(/(?<![\w'])[a-z]+(?!\w)/g) ?? [];

/** Everything that is said in English around here, but no names; what else stands in Latin letters may be Thai. */
const englishWords = new Set([
  ...words.flatMap(({ example, senses }) =>
    [example.en, ...senses.map(({ en }) => en)].flatMap(lowerCaseWords),
  ),
  ...scenes.flatMap(({ steps }) =>
    steps.flatMap(({ tell, answers }) => [tell[0], ...answers.map(([, en]) => en)].flatMap(lowerCaseWords)),
  ),
  ...'i can could may what where who how when why hello hi um uh hmm ok okay think thing stuff'.split(' '),
]);

export const isEnglishWord = (word: string): boolean =>
  englishWords.has(word) || englishWords.has(word.replace(/s$/, ''));

const POLITE_IN_LATIN = /\b(?:kh?r[au][pb]|kha|ka)$/;

function languageOf(plain: string): Heard['language'] {
  if (/[ก-ฮ]/.test(plain)) return 'thai';
  if (/\p{Script=Han}/u.test(plain)) return 'chinese';
  const typed = latinWords(plain);
  if (typed.length === 0) return 'none';
  if (POLITE_IN_LATIN.test(plain)) return 'roman';
  return typed.filter(isEnglishWord).length * 2 >= typed.length ? 'english' : 'roman';
}

/** What every traveller has heard, as it is written in China and elsewhere. */
const FROM_HEARSAY: Rewriting[] = [
  [/\bsawadd?(?:ee|i|y)(?= ?k|\b)/gi, 'sawatdii'],
  [/\bkh?r[au]b\b/gi, 'khrap'],
  [/\bkh?[ao]p ?(?:kh?u|kh?oo|u)n(?: ?(?=kh?r?[au])|\b)/gi, 'khop khun '],
  [/[萨撒沙][瓦哇][迪底蒂](?:克拉|[卡咔])普/g, ' sawatdee krap '],
  [/[萨撒沙][瓦哇][迪底蒂][卡咔]?/g, ' sawatdee ka '],
  [/[扣考阔靠][坤昆](?:克拉|[卡咔])普/g, ' khop khun krap '],
  [/[扣考阔靠][坤昆][卡咔]/g, ' khop khun ka '],
  [/\bth?ao ?[rl]ai\b/gi, 'thaorai'],
  [/阿[罗洛]伊/g, ' aroi '],
  [/克拉普?(?=[和跟与]|还是)/g, 'ครับ'],
  [/(?<=ครับ(?:[和跟与]|还是))[卡咔]/g, 'ค่ะ'],
  [/สวัดดี/g, 'สวัสดี'],
];

/** Whoever pastes more gets an answer to its beginning. */
const LONGEST_TEXT = 400;

export function hear(typed: string): Heard {
  const written = toHans(typedThai(withoutToneMarks(typed.slice(0, LONGEST_TEXT))));
  const text = rewrite(written, FROM_HEARSAY).replace(/\s+/g, ' ').trim();
  const plain = plainText(readChinese(text));
  return { text, plain, language: languageOf(plain) };
}

/** Thai, in its own letters or as it sounds. */
export const isInThai = ({ language }: Heard): boolean => language === 'thai' || language === 'roman';

/** In which language its words are looked up. */
export const typedIn = ({ language }: Heard): GlossLanguage => (language === 'chinese' ? 'zh' : 'en');
