// Thai text as sound.
import { joinSamples } from '../../src/platform/recorder/pcm';
import { letOthersIn } from '../session';
import { typedThai } from '../thai/typedThai';
import { fadeSeconds, lengthsOf, loudnessAt, MELODIES, pitchAt, type Stress } from './delivery';
import { SAMPLE_RATE, toMp3 } from './mp3';
import { numberWords } from './numberWords';
import { ownWords } from './ownWords';
import { isLongVowel, parseReading, type SpokenSyllable } from './reading';
import { segmentThai } from './segmentThai';
import { speakPhrase, type Sound } from './synthesize';
import { splitSyllables } from './thaiSyllables';
import { voiceOf, type Speaker } from './voices';

interface Spoken {
  kind: 'syllable' | 'unreadable';
  syllable: SpokenSyllable;
  /** Light syllables belong to a neighbour. */
  leansOn?: 'next' | 'previous';
}

type Utterance = Spoken | { kind: 'pause'; ms: number };

/** What is heard in place of a word that can't be read. */
const HUM: Spoken = { kind: 'unreadable', syllable: { onset: '', vowel: 'ə', final: 'm', tone: 'mid' } };

const PHRASE_PAUSE_MS = 220;
const SENTENCE_PAUSE_MS = 450;
const BREATH_MS = 120;

/** For what stands between words. */
export const pauseMs = (text: string) =>
  /[.!?;:。！？；：]/.test(text) ? SENTENCE_PAUSE_MS : PHRASE_PAUSE_MS;

const ENDINGS = ['ครับ', 'ค่ะ', 'คะ', 'จ้ะ', 'จ๊ะ', 'นะ', 'นะครับ', 'นะคะ', 'ไหม', 'มั้ย'];
const LINKING_WORDS = ['ก็', 'จะ', 'ที่', 'ซึ่ง', 'และ', 'กับ', 'ของ', 'ใน', 'ให้', 'ว่า', 'หรือ', 'แต่', 'เป็น', 'คือ'];
/** In a long sentence people breathe before these. */
const CONNECTING_WORDS = ['แต่', 'เพราะ', 'ถ้า', 'เมื่อ', 'จึง', 'ซึ่ง', 'เพื่อ', 'และ'];
const SYLLABLES_IN_A_BREATH = 8;

function speakWord(word: string): Spoken[] {
  const readings = splitSyllables(word)?.map((syllable) => parseReading(syllable.ipa));
  if (!readings) return [HUM];
  return readings.map((syllable, place) => {
    if (!syllable) return HUM;
    if (ENDINGS.includes(word)) return { kind: 'syllable', syllable, leansOn: 'previous' };
    const isShort = !syllable.final && !isLongVowel(syllable.vowel);
    const isLight = (isShort && place < readings.length - 1) || LINKING_WORDS.includes(word);
    return { kind: 'syllable', syllable, leansOn: isLight ? 'next' : undefined };
  });
}

/** What stands between words: numbers are said, the rest is a pause. */
function speakBetween(text: string): Utterance[] {
  const parts = text.replace(/(\d),(?=\d{3})/g, '$1').match(/[\d๐-๙]+|[^\d๐-๙]+/g) ?? [];
  const isAtNumber = (place: number) => parts.length > 1 && (place === 0 || place === parts.length - 1);
  return parts.flatMap((part, place): Utterance[] => {
    if (/[\d๐-๙]/.test(part)) return numberWords(part).flatMap(speakWord);
    // The blanks around a number are only written.
    if (part.trim() === '' && isAtNumber(place)) return [];
    return [{ kind: 'pause', ms: pauseMs(part) }];
  });
}

/** The name of a vowel, as in "สระ อา". Here สระ has two syllables; else it is a pond and has one. */
const VOWEL_NAME = /^สระ (?=[เแโไใ]?อ|[ฤฦ]|(รึ|รือ)$)/;
const VOWEL = ['sà', 'rà'].map((reading): Utterance => ({
  kind: 'syllable',
  syllable: parseReading(reading)!,
}));

export function utterances(text: string): Utterance[] {
  if (VOWEL_NAME.test(text)) return [...VOWEL, ...utterances(text.replace(VOWEL_NAME, ''))];
  const spoken: Utterance[] = [];
  let lastWord: Utterance[] = [];
  // The blanks around ๆ are only written, too.
  for (const token of segmentThai(text.replace(/ +ๆ */g, 'ๆ'))) {
    if (token.kind === 'word') {
      lastWord = speakWord(token.text);
      const breath = spoken.slice(-SYLLABLES_IN_A_BREATH);
      const isLong = breath.length === SYLLABLES_IN_A_BREATH && breath.every(({ kind }) => kind !== 'pause');
      if (isLong && CONNECTING_WORDS.includes(token.text)) spoken.push({ kind: 'pause', ms: BREATH_MS });
    }
    if (token.kind === 'word' || token.kind === 'repeat') spoken.push(...lastWord);
    else if (token.kind === 'break') spoken.push({ kind: 'pause', ms: SENTENCE_PAUSE_MS });
    else spoken.push(...speakBetween(token.text));
  }
  return spoken;
}

function stressOf(phrase: Spoken[], place: number): Stress {
  if (place === phrase.length - 1) return 'full';
  if (place === phrase.findLastIndex(({ leansOn }) => leansOn !== 'previous')) return 'strong';
  return phrase[place].leansOn ? 'weak' : 'plain';
}

/** Nobody has more breath, and what is said in one go keeps everybody else waiting. */
const MOST_IN_A_PHRASE = 60;
/** A quarter of an hour: a few letters can stand for far more, as in "กกกๆๆๆ". */
const MOST_UTTERANCES = 4000;

type Part = { kind: 'phrase'; phrase: Spoken[] } | { kind: 'pause'; ms: number };

function partsOf(text: string, speaker: Speaker): Part[] {
  const spoken = utterances(ownWords(typedThai(text), speaker)).slice(0, MOST_UTTERANCES);
  const parts: Part[] = [];
  for (const utterance of spoken.some(({ kind }) => kind !== 'pause') ? spoken : [HUM]) {
    const last = parts.at(-1);
    if (utterance.kind === 'pause') parts.push(utterance);
    else if (last?.kind === 'phrase' && last.phrase.length < MOST_IN_A_PHRASE) last.phrase.push(utterance);
    else parts.push({ kind: 'phrase', phrase: [utterance] });
  }
  return parts;
}

function sayPart(part: Part, speaker: Speaker): Float32Array {
  if (part.kind === 'pause') return new Float32Array((part.ms / 1000) * SAMPLE_RATE);
  const { wave, halvesOf } = voiceOf(speaker);
  const soundOf = ({ syllable }: Spoken, place: number, phrase: Spoken[]): Sound => {
    const stress = stressOf(phrase, place);
    return {
      halves: halvesOf(syllable),
      lengths: lengthsOf(syllable, stress, phrase.length, phrase[place - 1]?.syllable),
      pitchAt: (moment) => pitchAt(speaker, MELODIES[syllable.tone], stress, [place, phrase.length], moment),
      loudnessAt: (moment) => loudnessAt(stress, moment),
      fadeSeconds: fadeSeconds(syllable),
    };
  };
  return speakPhrase(wave, part.phrase.map(soundOf));
}

export function speak(text: string, speaker: Speaker = 'woman'): Float32Array {
  return joinSamples(partsOf(text, speaker).map((part) => sayPart(part, speaker)));
}

/** The same, while others are answered. */
async function speakInPieces(text: string, speaker: Speaker): Promise<Float32Array> {
  const sounds: Float32Array[] = [];
  for (const part of partsOf(text, speaker)) {
    if (sounds.length > 0) await letOthersIn();
    sounds.push(sayPart(part, speaker));
  }
  return joinSamples(sounds);
}

/** An mp3 file. */
export async function speakThai(text: string, speaker: Speaker = 'woman'): Promise<Buffer<ArrayBuffer>> {
  return toMp3(await speakInPieces(text, speaker));
}

const lengthMs = (sound: Float32Array): number => Math.round((sound.length / SAMPLE_RATE) * 1000);

/** How long a word takes to say. */
export const speechMs = (text: string): number => lengthMs(speak(text));

/** The same for what may be a long text. */
export const longSpeechMs = async (text: string): Promise<number> =>
  lengthMs(await speakInPieces(text, 'woman'));
