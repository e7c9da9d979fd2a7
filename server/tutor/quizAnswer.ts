// Whether somebody knows what a Thai word means, in whatever words they say it.
import type { BankWord } from '../content/types';
import { findWord } from '../content/wordBank';
import { type GlossLanguage, senseGlosses, writtenGlosses } from '../dictionary/glosses';
import { isMistyped } from '../dictionary/nearWords';
import { typedMeanings } from '../dictionary/typedMeanings';
import { contentWords } from './cues';
import { denies } from './denial';
import { type Heard, isEnglishWord, plainText, typedIn } from './hear';
import type { Line } from './types';

/** "near": part of it, such as rice for fried rice. */
export type Verdict = 'right' | 'near' | 'wrong';

/** What people say around an answer. */
const AROUND = {
  en: /^(?:(?:i think|i guess|i believe|is it|it is|it means|that is|that means|this is|this means|it|means|maybe|probably|well|so|um|uh|ok|is|a|an|the|to) )+(?=.)|(?<=.)(?: (?:i think|i guess|i believe|right|maybe|in english|please))+$/g,
  zh: /^(?:我(?:觉得|猜|想)|应该|可能|大概|好像|意思|就|是|表示)+(?=.)|(?<=.)(?:的意思|吧|吗|呢|啊|呀|对吧|对吗)+$/g,
};

/** What people also say for meanings that the bank puts in one way. */
const SAME = [
  'toilet|restroom|washroom|loo|wc',
  'delicious|tasty|yummy|good food',
  'beautiful|lovely|gorgeous',
  'small|little|tiny',
  'big|large|huge',
  'mobile phone|cell phone|cellphone|phone|smartphone',
  'cat|kitty|kitten',
  'dog|doggy|puppy',
  'father|dad|daddy|papa',
  'grandmother|grandma|granny|nana',
  'grandfather|grandpa|granddad',
  'mother|mum|mom|mommy|mummy|mama',
  'older sibling|older brother|older sister|big brother|big sister|brother|sister',
  'younger sibling|younger brother|younger sister|little brother|little sister|brother|sister',
  'police|police officer|cop|cops',
  'taxi|cab',
  'football|soccer',
  'hello|hi|good day',
  'thank you|thanks|thank you very much',
  'sorry|i am sorry|excuse me|pardon|apologise|apologize',
  'goodbye|bye|see you',
  'never mind|no problem|no worries|it is ok|it is okay|that is ok|it does not matter|do not worry|you are welcome',
  'fine|i am fine|good|i am good|i am well',
  'ask for the bill|bill|the bill|bill please|the bill please|check please|check|the check',
  'how much|how much is it|how much is this|how much does it cost',
  'want|would like|i want',
  'aeroplane|plane|airplane',
  '猫|小猫|猫咪',
  '狗|小狗',
  '没关系|没事|没问题|不要紧|不用谢|别客气',
  '买单|埋单|结账|结帐',
  '好吃|美味|很好吃',
  '漂亮|美|美丽|好看',
  '爸爸|父亲|老爸',
  '妈妈|母亲|老妈',
  '外婆|姥姥',
  '外公|姥爷',
  '妻子|老婆|太太',
  '丈夫|老公|先生',
  '去|走',
  '吃|吃饭',
  '对不起|抱歉|不好意思',
  '你好|您好|嗨',
  '谢谢|感谢|多谢',
  '多少钱|多少',
  '我很好|很好|还好|挺好',
].map((group) => group.split('|'));

const LONGEST_GUESS = 4;
/** With and without what stands around them. */
const MOST_GUESSES = 8;
const MOST_MORE_WORDS = 2;
const SHORTEST_MISTYPED = 4;

/** "爸" is 爸爸. */
const once = (text: string): string => text.replace(/(\p{Script=Han})\1/gu, '$1');

/** What somebody offers as the meaning: "it's a cat or a kitten" offers two. */
export function guessesIn(heard: Heard): string[] {
  return [heard.text, ...heard.text.split(/[,，、;；/]| or |或者?|还是/)]
    .map((part) => plainText(part))
    .filter(Boolean)
    .flatMap((part) => [part, part.replace(AROUND[typedIn(heard)], '')])
    .slice(0, MOST_GUESSES);
}

/** Few enough words to be a meaning. */
export const isShort = (guess: string): boolean =>
  /\p{Script=Han}/u.test(guess)
    ? guess.length <= LONGEST_GUESS + 2
    : guess.split(' ').length <= LONGEST_GUESS;

const shares = (a: string[], b: string[]): boolean => a.some((gloss) => b.includes(gloss));

/** In one language two words may meet by chance, such as hot weather and hot food. */
const areSynonyms = ({ senses: [a] }: BankWord, { senses: [b] }: BankWord): boolean =>
  a.pos !== 'pron' &&
  shares(senseGlosses(a, 'en'), senseGlosses(b, 'en')) &&
  shares(senseGlosses(a, 'zh'), senseGlosses(b, 'zh'));

const isPart = (a: BankWord, b: BankWord): boolean =>
  Math.min(a.thai.length, b.thai.length) > 2 && (a.thai.includes(b.thai) || b.thai.includes(a.thai));

/** At least half of the words of a meaning, or one of its characters. */
function isPartly(guess: string, gloss: string): boolean {
  const words = contentWords(gloss);
  const said = contentWords(guess).filter((part) => words.includes(part));
  return (
    (said.length > 0 && said.length * 2 >= words.length) ||
    [...guess].some((sign) => /\p{Script=Han}/u.test(sign) && gloss.includes(sign))
  );
}

const ONLY_DENIES = /^(?:no|not|不|没|没有)$/;

/** "A black cat", but not "no cat"; and "no idea" doesn't tell what ไม่ means. */
function isWithin(gloss: string, guess: string, locale: GlossLanguage): boolean {
  if (denies(guess) !== denies(gloss) || ONLY_DENIES.test(gloss)) return false;
  if (locale === 'zh') return guess.includes(gloss) && guess.length - gloss.length <= MOST_MORE_WORDS;
  const isThere = ` ${guess} `.includes(` ${gloss} `) || ` ${guess} `.includes(` ${gloss}s `);
  return isThere && guess.split(' ').length - gloss.split(' ').length <= MOST_MORE_WORDS;
}

function judgeGuess(guess: string, glosses: string[], word: BankWord | null, locale: GlossLanguage): Verdict {
  const accepted = [...glosses, ...SAME.filter((group) => shares(group, glosses)).flat()];
  // As the app writes them, "new" is 新的, but "good" is 好.
  if (accepted.some((gloss) => once(gloss) === once(guess) || [`${gloss}s`, `${gloss}的`].includes(guess)))
    return 'right';
  const meant = typedMeanings(guess, locale).map((meaning) => meaning.word);
  const isNear = !denies(guess) && glosses.some((gloss) => isPartly(guess, gloss));
  if (word && meant.length > 0) {
    if (meant.includes(word) || areSynonyms(meant[0], word)) return 'right';
    return isNear && word.senses[0].pos !== 'num' && isPart(meant[0], word) ? 'near' : 'wrong';
  }
  const mayBeMistyped = guess.length >= SHORTEST_MISTYPED && !isEnglishWord(guess);
  const isMeant = (gloss: string) =>
    (mayBeMistyped && isMistyped(guess, gloss)) || isWithin(gloss, guess, locale);
  if (accepted.some(isMeant)) return 'right';
  return isNear && locale === 'en' ? 'near' : 'wrong';
}

const BEST_FIRST: Verdict[] = ['right', 'near', 'wrong'];

/** Any meaning of the word counts, also one that isn't due. */
export function judgeMeaning(heard: Heard, [thai, en, zh]: Line): Verdict {
  const locale = typedIn(heard);
  const word = findWord(thai);
  const senses = [locale === 'en' ? en : zh, ...(word?.senses ?? []).map((sense) => sense[locale])];
  const glosses = senses.flatMap((sense) => [
    ...writtenGlosses(sense, locale),
    ...writtenGlosses(sense.replace(/[()（）]/g, ' '), locale),
  ]);
  const plain = [...new Set(glosses.map(plainText))];
  const verdicts = guessesIn(heard).map((guess) => judgeGuess(guess, plain, word, locale));
  return BEST_FIRST.find((verdict) => verdicts.includes(verdict)) ?? 'wrong';
}
