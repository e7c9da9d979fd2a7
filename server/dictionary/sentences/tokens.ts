// Cuts sentences into words, and writes alike what means the same, such as "Could I have …" and "May I have …".
import { segmentThai } from '../../speech/segmentThai';
import { typedThai } from '../../thai/typedThai';
import { readEnglish, spelledOut } from '../englishWords';
import { rewrite, type Rewriting } from '../rewrite';
import type { Language } from './lines';
import { namesIn } from './typedNames';

export interface Token {
  /** As it was typed, in lower case. */
  text: string;
  /** By which lines know it: English words in their basic form. */
  base: string;
  /** With its capitals, if it may be a name. */
  name?: string;
  /** It is one, though it is a word as well. */
  isName?: boolean;
}

const ENGLISH: Rewriting[] = [
  [/\bwi-fi\b/g, 'wifi'],
  [/\b(?:7|seven)-eleven\b/g, 'convenience store'],
  [/\b(thank you|thanks) (?:very|so) much(?= for\b)/g, '$1'],
  [/\bo'clock\b/g, 'oclock'],
  [/(\d),(?=\d{3}\b)/g, '$1'],
  [/\b(there|here|how|when|name)'s\b/g, '$1 is'],
  [/\blet's\b/g, 'let us'],
  [/\bwould (i|you|we|he|she|they) (?:like|love)\b/g, 'do $1 want'],
  [/\b(?:would (?:like|love)|wanna)\b/g, 'want'],
  // Who is going isn't gone, and what one is asked to leave there isn't forgotten.
  [/\b(he|she|they|everybody|everyone) (?:is|are|was|were) gone\b/g, '$1 have left'],
  [/\b(is|are|was|were) gone\b/g, '$1 missing'],
  [
    /^(please )?leave (?=(?:it|this|that|them|my|your|the|an?) .*\b(?:here|there|outside|inside|in front of|next to|on the (?:table|bed|floor|desk|chair))\b)/g,
    '$1put ',
  ],
  [
    /\b(i|we|he|she|they) just (?=(?:arrived|came|got|ate|finished|started|woke|bought|left|paid|saw|heard)\b)/g,
    '$1 have just ',
  ],
  // Who says "Clean the table" asks for no clean one.
  [/\bclean (?=(?:the|my|our|this|that)\b)/g, 'clean up '],
  // As many type who learn both languages.
  [/\bgo (?=(?:beach|airport|hotel|toilet|market|hospital|temple|island)\b)/g, 'go to '],
  // It didn't come about.
  [/\b(?:was|were) (?:going|about) to\b/g, 'planned to'],
  // "A daughter and two sons" are three children.
  [/\ban? (?=[a-z]+ and (?:two|three|four|five|[2-9]) )/g, 'one '],
  [/(?<=\b(?:two|three|four|five|[2-9]) [a-z]+ and )an? /g, 'one '],
  [/\b(?:could|may)\b(?= (?:i|we)\b)|\bcould\b(?= (?:you|not)\b)/g, 'can'],
  [/\bha(?:ve|s) got\b(?! to\b)/g, 'have'],
  [/\b(?:have|has|had|need|needs|needed|got) to\b/g, 'must'],
  [/\b(?:okay|alright|all right)\b/g, 'ok'],
  [
    /\b(?:an?(?! (?:few|little|lot|bit)\b)|the|some(?! people\b)|any|(?<!\bha(?:ve|s) )just|really|actually|also|quite)\b/g,
    '',
  ],
];

/** Verbs of one character, which say with 过 that one has done it before. */
export const EXPERIENCED = '[去来吃喝看听学坐住用见做玩买骑开说读试]';

const CHINESE: Rewriting[] = [
  [/wi-?fi/gi, 'wifi'],
  [/(?:非常|十分)?感谢/g, '谢谢'],
  [/请问|一下/g, ''],
  [/麻烦你?/g, '请'],
  [/在([这那])$/g, '在$1里'],
  [/(每.{1,3})都/g, '$1'],
  [/您/g, '你'],
  [/([哪这那])儿/g, '$1里'],
  [/点儿/g, '点'],
  [/(?<=[^这那哪])里[面边]/g, '里'],
  [/在哪$/g, '在哪里'],
  // Who offers to cook, 我来做饭, needn't come for it.
  [/^我来(?=做[饭菜早午晚]|煮|洗碗|打扫|开车|付|买单|帮|点菜)/, '我'],
  // One lives with them, and not the two of them somewhere.
  [/(?<=^[我你他她])和(?=.+住$)/, '跟'],
  [/[啊呀哦啦]+$/g, ''],
  // "Have you eaten it" and "I never ate it" put 过 behind the verb, whatever follows it.
  [new RegExp(`没(?:有)?(${EXPERIENCED})过(.+)$`), '从来没$1$2过'],
  // Who has eaten already, 吃过饭了, may do so every day.
  [new RegExp(`(?<!没.*)(${EXPERIENCED})过(?=.+了$)`), '$1'],
  [new RegExp(`(?<!没.*)(?:曾经)?((?!去)${EXPERIENCED})过(?=[^吗了])`), '曾经$1'],
  // "Spicy or not" asks whether it is spicy.
  [/(\p{Script=Han})[不没]\1(.*?)吗?$/gu, '$1$2吗'],
  [/能(?!力)/g, '可以'],
  [/看上去/g, '看起来'],
  [/了(?!吗|$)|(?<!睡)着|一些|(?<![这那有])些/g, ''],
  [
    /非常|特别|十分|相当|挺|真(?!的)|好(?=漂亮|累|热|冷|贵|辣|大|小|远|美|开心|难|忙|想|喜欢|多(?!了))/g,
    '很',
  ],
];

/** A gap of a line stays whole. */
const ENGLISH_WORDS = /\{\w+\}|'s\b|[\p{L}\d]+(?:-[\p{L}\d]+)*/gu;
const CHINESE_WORDS = /\{\w+\}|[a-z\d]+|\p{L}/giu;

function readWord(text: string): Token[] {
  // "Did" tells the past, which "do" doesn't.
  if (/^[{']|^did$/.test(text)) return [{ text, base: text }];
  const bases = readEnglish(text);
  return bases.map((base) => ({ text: bases.length > 1 ? base : text, base }));
}

/** Of one clause, without what stands around it. */
export function readTokens(clause: string, language: Language): Token[] {
  if (language === 'en') {
    const words = rewrite(spelledOut(clause).replace(/[’‘]/g, "'"), ENGLISH).match(ENGLISH_WORDS);
    const names = namesIn(clause);
    return (words ?? []).flatMap(readWord).map((token) => ({ ...token, ...names.get(token.text) }));
  }
  if (language === 'zh') {
    const plain = clause
      .toLowerCase()
      .replace(/[\s\p{P}]+/gu, (between) => (/[{}]/.test(between) ? between : ''));
    return (rewrite(plain, CHINESE).match(CHINESE_WORDS) ?? []).map((text) => ({ text, base: text }));
  }
  return clause
    .split(/(\{\w+\})/)
    .flatMap((part) => (part.startsWith('{') ? part : segmentThai(typedThai(part)).map(({ text }) => text)))
    .filter((text) => text.trim() !== '')
    .map((text) => ({ text, base: text }));
}
