// What the transcription call answers: a sentence cut into words with their readings, or one word's syllables and tones.
import type { ThaiToneRow, ThaiTranscription } from '../../src/services/thaiTranscription';
import type { BankSyllable } from '../content/types';
import { findWord } from '../content/wordBank';
import { endsInVowelSign } from '../thai/toneRules';
import { typedThai } from '../thai/typedThai';
import { numberWords } from './numberWords';
import { segmentThai } from './segmentThai';
import { readWord, splitSyllables } from './thaiSyllables';

const THAI = /[\u0e00-\u0e7f]/;

/**
 * The syllables as one would write them by themselves. The ล of ผลไม้ ends the first and begins the second: the bank has it
 * only there, but ผ alone isn't read pǒn.
 */
function writeOut(syllables: BankSyllable[]): BankSyllable[] {
  return syllables.map((syllable, at) => {
    const { thai, initial, finalLetter } = syllable;
    const afterInitial = thai.slice(thai.indexOf(initial) + initial.length);
    const isShared =
      finalLetter !== null &&
      !afterInitial.includes(finalLetter) &&
      syllables[at + 1]?.thai.startsWith(finalLetter);
    return isShared ? { ...syllable, thai: thai + finalLetter } : syllable;
  });
}

function toneRow(syllable: BankSyllable): ThaiToneRow {
  const {
    thai,
    initial,
    consonantClass,
    classSource,
    finalLetter,
    finalLetterClass,
    toneMark,
    syllableType,
    vowelLength,
    tone,
  } = syllable;
  return {
    thai,
    initial,
    consonantClass,
    classSource,
    finalConsonant: finalLetter,
    finalLetterClass,
    toneMark,
    syllableType,
    // These are live for their sign, though a short vowel without a final else makes a syllable dead.
    vowelLength: endsInVowelSign(thai) ? null : vowelLength,
    tone,
  };
}

const readingOf = (word: string) => readWord(splitSyllables(word) ?? []);

/** In words. 1,211 is said as one number. */
const numbersIn = (text: string): string[] =>
  (text.replace(/(\d),(?=\d{3})/g, '$1').match(/[\d๐-๙]+/g) ?? []).flatMap(numberWords);

/** `find` says which words there are. */
export function transcribeSentence(text: string, find = findWord): ThaiTranscription {
  let lastReading = '';
  const said: string[] = [];
  const words = segmentThai(text, find).map(({ text: thai, kind, start, end }) => {
    if (kind === 'word') lastReading = readingOf(thai);
    const ipa = kind === 'word' || kind === 'repeat' ? lastReading : '';
    said.push(...(ipa ? [ipa] : numbersIn(thai).map(readingOf)));
    return { thai, ...(ipa && { ipa }), start, end };
  });
  return { success: true, ipa: said.join(' '), words };
}

export function transcribeWord(text: string, withTones: boolean): ThaiTranscription {
  // What was asked for as one word may be a compound of several that the bank knows.
  const parts: string[] = [];
  for (const token of segmentThai(typedThai(text))) {
    if (token.kind === 'word') parts.push(token.text);
    else parts.push(...(token.kind === 'repeat' ? parts.slice(-1) : numbersIn(token.text)));
  }
  if (parts.length === 0 || !THAI.test(text)) return { success: false, ipa: '', syllables: [] };
  const readings = parts.map(splitSyllables);
  if (readings.includes(null))
    return { success: true, ipa: '', syllables: parts, ...(withTones && { tones: null }) };
  const words = readings.map((reading) => writeOut(reading ?? []));
  const syllables = words.flat();
  return {
    success: true,
    ipa: words.map(readWord).join(' '),
    syllables: syllables.map((syllable) => syllable.thai),
    ...(withTones && { tones: syllables.map(toneRow) }),
  };
}
