// How near what a recogniser heard comes to what was to be said. Only the sound counts: recognisers spell, space and write
// numbers as they like, and men and women end a sentence differently.
import { numberWords } from './numberWords';
import { transcribeSentence } from './transcribe';

const POLITE_ENDINGS = ['ครับ', 'คับ', 'ค่ะ', 'คะ', 'จ้ะ', 'จ๊ะ'];
/** Recognisers often miss the tone of a single word: with this it still passes. */
const WRONG_TONE = 0.4;

interface Syllable {
  reading: string;
  withoutTone: string;
}

function syllablesOf(text: string): Syllable[] {
  const inWords = text.replace(/[\d๐-๙]+/g, (number) => numberWords(number).join(''));
  const said = (transcribeSentence(inWords).words ?? []).filter(({ thai }) => /[ก-ๆ]/.test(thai));
  const withoutEndings = said.filter(({ thai }) => !POLITE_ENDINGS.includes(thai));
  return (withoutEndings.length > 0 ? withoutEndings : said)
    .flatMap(({ thai, ipa }) => (ipa ?? thai).split('-'))
    .map((reading) => ({ reading, withoutTone: reading.normalize('NFD').replace(/[\u0300-\u036f]/g, '') }));
}

function difference(one: Syllable, other: Syllable): number {
  if (one.reading === other.reading) return 0;
  return one.withoutTone === other.withoutTone ? WRONG_TONE : 1;
}

const joinWithoutTones = (syllables: Syllable[]) => syllables.map(({ withoutTone }) => withoutTone).join();

/** From 0 to 100, and whether only tones were missed. */
export function compareSpoken(heard: string, target: string): { score: number; onlyTones: boolean } {
  const [heardSyllables, syllables] = [heard, target].map(syllablesOf);
  // The least changes from the beginnings of one to the beginnings of the other.
  let changes = [...Array(syllables.length + 1).keys()];
  for (const [row, syllable] of heardSyllables.entries()) {
    const next = [row + 1];
    for (const [column, expected] of syllables.entries()) {
      next.push(
        Math.min(next[column] + 1, changes[column + 1] + 1, changes[column] + difference(syllable, expected)),
      );
    }
    changes = next;
  }
  const longest = Math.max(heardSyllables.length, syllables.length, 1);
  const score = Math.round(100 * (1 - changes.at(-1)! / longest));
  const onlyTones = score < 100 && joinWithoutTones(heardSyllables) === joinWithoutTones(syllables);
  return { score, onlyTones };
}
