// Which words of a learner's text tell what it is about.
import { findWord } from '../content/wordBank';
import { isMistyped } from '../dictionary/nearWords';
import { segmentThai, type TextToken } from '../speech/segmentThai';
import { type Heard, isEnglishWord, latinWords, plainText } from './hear';

const LITTLE_WORDS = new Set(
  'sorry actually instead wait rather maybe a an the i you he she it we they me my your his her our is am are was be do does did not to of in on at for with and or but have has can will would this that there here what who how very so much some any please thank thanks yes no go get want like say also just really first second one two then now talk chat tell speak learn teach help know time people many about think explain practice practise because when why which let lets us role play look looking good great had got from'.split(
    ' ',
  ),
);

/** The words of an English text that say something by themselves. */
export function contentWords(text: string): string[] {
  return latinWords(plainText(text)).filter((word) => word.length > 2 && !LITTLE_WORDS.has(word));
}

/** Shorter ones are near to too many others. */
const SHORTEST_MISTYPED = 5;

function syllableBorders({ text, start, end }: TextToken): number[] {
  let at = start;
  const ends = (findWord(text)?.syllables ?? []).map(({ thai }) => (at += thai.length));
  return [start, ...ends, end];
}

/** Where a Thai text may be cut: no one who says อยาก speaks of ยา, but หิวข้าว is said by who is หิว. */
let bordersOf: { plain: string; borders: Set<number> } | null = null;
function isThaiWordIn(cue: string, plain: string): boolean {
  if (bordersOf?.plain !== plain)
    bordersOf = { plain, borders: new Set(segmentThai(plain).flatMap(syllableBorders)) };
  const { borders } = bordersOf;
  for (let at = plain.indexOf(cue); at >= 0; at = plain.indexOf(cue, at + 1))
    if (borders.has(at) && borders.has(at + cue.length)) return true;
  return false;
}

/** How much of the text the cue tells: 0 when it doesn't stand there. */
function weightOf(cue: string, plain: string): number {
  if (/^[ก-๙]/.test(cue)) return isThaiWordIn(cue, plain) ? cue.length * 3 : 0;
  if (!/^[a-z0-9]/.test(cue)) return plain.includes(cue) ? cue.length * 3 : 0;
  if (` ${plain} `.includes(` ${cue} `)) return /^\d/.test(cue) ? cue.length * 3 : cue.length;
  if (cue.includes(' ') || cue.length < SHORTEST_MISTYPED) return 0;
  const isMeant = (word: string) =>
    word.length >= SHORTEST_MISTYPED && !isEnglishWord(word) && isMistyped(word, cue);
  return plain.split(' ').some(isMeant) ? cue.length - 1 : 0;
}

/** The sum for all cues, which stand between "|". */
export function cueWeight(cues: string, { plain }: Heard): number {
  return cues
    .split('|')
    .map((cue) => weightOf(plainText(cue), plain))
    .reduce((sum, weight) => sum + weight, 0);
}

/** The first of two, and the second. */
const PLACES = [/\bfirst\b|第一|前者/, /\b(?:second|latter|other)\b|^(?:number )?2$|第二|后者|后面|另一个/];

/** Which of two somebody chooses by its place; -1 for neither. */
export const placeNamed = ({ plain }: Heard): number => PLACES.findIndex((place) => place.test(plain));
