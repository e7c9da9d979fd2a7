// Thai in Latin letters, also whole sentences: "phom rak khun", "mai khao jai".
import { fromThai } from './sentences/fromThai';
import { typedMeanings } from './typedMeanings';
import { likeSounding, wordsHeard } from './wordsThatSound';

const MOST_TYPED_WORDS = 8;
/** "Sa nam bin" is one word. */
const MOST_PARTS = 4;
const MOST_ALIKE = 4;
const MOST_WAYS = 40;

interface Way {
  thai: string;
  distance: number;
}

/** The Thai words that the typed ones may be, likeliest first. */
function waysToHear(typed: string[]): Way[] {
  const waysFrom: Way[][] = [];
  waysFrom[typed.length] = [{ thai: '', distance: 0 }];
  for (let start = typed.length - 1; start >= 0; start--) {
    const ways: Way[] = [];
    for (let end = Math.min(start + MOST_PARTS, typed.length); end > start; end--) {
      for (const { word, distance } of likeSounding(typed.slice(start, end).join(' ')).slice(0, MOST_ALIKE)) {
        for (const rest of waysFrom[end])
          ways.push({ thai: word.thai + rest.thai, distance: distance + rest.distance });
      }
    }
    waysFrom[start] = ways.sort((a, b) => a.distance - b.distance).slice(0, MOST_WAYS);
  }
  return waysFrom[0];
}

/** Null unless it makes sense in Thai. */
function sentenceThatSounds(text: string): string | null {
  const typed = text.toLowerCase().match(/[a-z]+/g) ?? [];
  if (typed.length > MOST_TYPED_WORDS || /[^a-z\s\p{P}]/iu.test(text)) return null;
  if (typed.every((word) => typedMeanings(word, 'en').length > 0)) return null;
  return waysToHear(typed).find(({ thai }) => fromThai(thai, 'en') !== null)?.thai ?? null;
}

/** Empty for what sounds like nothing. */
export const thaiThatSounds = (text: string): string =>
  wordsHeard(text)[0]?.thai ?? sentenceThatSounds(text) ?? '';
