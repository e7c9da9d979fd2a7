// Which words of an English clause may be names, and which of them are, though they mean a thing as well.
import { isRare } from '../../content/wordBank';
import { readEnglish } from '../englishWords';
import { meaningsOf } from '../glosses';

interface TypedName {
  /** With its capitals. */
  name: string;
  isName: boolean;
}

/** First names that are usual words. */
const ALSO_WORDS =
  'mark rose bill will grace joy hope faith frank rob nick lily daisy ruby amber violet olive ivy iris dawn eve guy dean pat sue penny robin ray drew hunter mason chip clay cliff jade jasmine pearl sandy ginger holly hazel heather melody angel carol jack jean crystal'.split(
    ' ',
  );

/** A thing that does something has "a" or "the": "Rose is my sister", "The rose is red". */
const OPENING =
  /^\P{L}*(\p{Lu}\p{Ll}+)(?= (?:is|was|has|had|does|did|will|can|likes|loves|lives|works|wants|went|came|said|told|and)\b)/u;
const AFTER_ARTICLE = /\b(?:an?|the|this|that|my|your|his|her|our|their|some|any|one|two|three) $/i;

/** Whoever types no capitals types none for names either. */
const WITHOUT_CAPITALS = /(?<=\b(?:to|from|name is|called|call me|in) )\p{L}+/gu;
const WITH_CAPITAL = /(?<!^\P{L}*)\b\p{Lu}\p{L}*/gu;

/** Behind it, Christian and May are names. */
const TELLS_NAME = /\bname(?: is|['’]s) $/i;

/** What people are: Belgian, Jewish, Buddhist. */
const OF_MANY = /(?:ians?|icans?|ese|ish|ists?|hispanics?|catholics?|muslims?)$/;
const LIKE_PEOPLES =
  'ian brian adrian julian sebastian damian fabian florian kilian maximilian dorian lucian vivian lilian gillian marian trish hamish reese therese'.split(
    ' ',
  );
const isOfMany = (word: string): boolean => OF_MANY.test(word) && !LIKE_PEOPLES.includes(word);

const isAlsoWord = (word: string): boolean => ALSO_WORDS.includes(word.toLowerCase());

/** In a sentence these rather aren't. */
const NAMES_ALONE =
  'tom may april june summer sky sunny art victor grant miles chase apple cherry candy coco'.split(' ');

/** Whether a single word tells what somebody is called who was asked for it. */
export const mayAnswerName = (word: string): boolean =>
  isAlsoWord(word) || NAMES_ALONE.includes(word.toLowerCase());

/** By the word in lower case. */
export function namesIn(clause: string): Map<string, TypedName> {
  const names = new Map<string, TypedName>();
  const hasCapitals = /\p{Lu}/u.test(clause);
  for (const { 0: word, index } of clause.matchAll(hasCapitals ? WITH_CAPITAL : WITHOUT_CAPITALS)) {
    const isTold = TELLS_NAME.test(clause.slice(0, index));
    if (isOfMany(word.toLowerCase()) && !isTold) continue;
    const meanings = meaningsOf(readEnglish(word)[0], 'en');
    const isWritten = hasCapitals && !AFTER_ARTICLE.test(clause.slice(0, index));
    const isPlace = meanings.some(({ sense }) => /^\p{Lu}/u.test(sense.en));
    const isUsual = meanings.some((meaning) => !isRare(meaning.word) && !/^\p{Lu}/u.test(meaning.sense.en));
    if (isUsual && !(isWritten && (isTold || isAlsoWord(word)))) continue;
    const name = word.replace(/^\p{Ll}/u, (letter) => letter.toUpperCase());
    names.set(word.toLowerCase(), { name, isName: isWritten && meanings.length > 0 && !isPlace });
  }
  const opening = OPENING.exec(clause)?.[1];
  if (opening && isAlsoWord(opening)) names.set(opening.toLowerCase(), { name: opening, isName: true });
  return names;
}
