// The course's sounds by their relative paths, which are the keys of a unit's `audioUrls`: character for character the
// same here and on the server.
import type { ToneName } from '@/services/thaiTranscription';

import type { CourseV3VocabItem } from '../types';
import { getConsonantInfo } from './consonants';
import { courseV3LetterKey, vowelPatternKey } from './thaiLetterKeys';

const composed = (text: string) => text.normalize('NFC').trim();

/** A text as the codes of its characters. */
function textKey(text: string): string {
  const codes = Array.from(composed(text), (character) =>
    character.codePointAt(0)!.toString(16).padStart(4, '0'),
  );
  if (codes.length === 0) throw new Error('Course v3 audio text key cannot be empty');
  return codes.join('-');
}

/** File names can't be longer than this with the rest of the path. */
const MAX_KEY_LENGTH = 700;

function inlineTextKey(text: string): string {
  const key = textKey(text);
  return key.length <= MAX_KEY_LENGTH ? key : `h${fnv1a64(composed(text))}`;
}

function fnv1a64(text: string): string {
  let hash = 0xcbf29ce484222325n;
  for (const byte of new TextEncoder().encode(text)) {
    hash = BigInt.asUintN(64, (hash ^ BigInt(byte)) * 0x100000001b3n);
  }
  return hash.toString(16).padStart(16, '0');
}

const enc = encodeURIComponent;

export const courseAudioAssetPath = {
  vocab: (slug: string) => `audio/vocab/${enc(slug)}.mp3`,
  vocabExample: (slug: string) => `audio/vocab/${enc(slug)}_ex.mp3`,
  sentence: (id: string) => `audio/sentences/${enc(id)}.mp3`,
  phrase: (id: string) => `audio/phrases/${enc(id)}.mp3`,
  letter: (letterKey: string, spoken: string) =>
    `audio/letters/letter-${enc(letterKey)}-${textKey(spoken)}.mp3`,
  vowel: (pattern: string, spoken: string) =>
    `audio/letters/vowel-${enc(vowelPatternKey(pattern))}-${textKey(spoken)}.mp3`,
  tone: (tone: ToneName, spoken: string) => `audio/letters/tone-${tone}-${textKey(spoken)}.mp3`,
  /** Any Thai text. */
  inlinePhrase: (thai: string) => `audio/phrases/inline-${inlineTextKey(thai)}.mp3`,
  dialogueTurn: (thai: string, voice: string) => `audio/dialogue/${voice}-${inlineTextKey(thai)}.mp3`,
  trainer: (sentence: string) => `audio/trainer/inline-${inlineTextKey(sentence)}.mp3`,
};

/** Of a line of a conversation. Men have a voice of their own. */
export const courseV3DialogueAudioPath = (thai: string, role: string | undefined) =>
  role === 'male' ? courseAudioAssetPath.dialogueTurn(thai, 'male') : courseAudioAssetPath.inlinePhrase(thai);

/** What is said in the sounds of letters and vowels. */
export const courseV3AudioText = {
  letter: (name: string, sample: string) => `${name} ${sample}`,
  vowel: (sound: string) => `สระ ${sound}`,
};

const ONE_CONSONANT = /^[\u0E01-\u0E2E]$/;

export function courseV3LetterAssetText(letter: string, name: string, sample: string): string {
  const sign = composed(letter);
  return courseV3AudioText.letter(ONE_CONSONANT.test(sign) ? `${sign}อ` : name, sample);
}

export interface LetterItemAsset {
  key: string;
  relativePath: string;
  sourceText: string;
}

export function courseV3LetterItemAsset(letter: string): LetterItemAsset | null {
  const info = getConsonantInfo(letter);
  const key = info && courseV3LetterKey(letter);
  if (!info || !key) return null;
  const { letterThaiName, sampleThai } = info;
  return {
    key,
    relativePath: courseAudioAssetPath.letter(
      key,
      courseV3LetterAssetText(letter, letterThaiName, sampleThai),
    ),
    sourceText: courseV3AudioText.letter(letterThaiName, sampleThai),
  };
}

export function courseV3LetterItemAudioPath(letter: string): string | null {
  return courseV3LetterItemAsset(letter)?.relativePath ?? null;
}

export function courseV3VocabExampleAudioPath({
  slug,
  exampleSentence,
}: Pick<CourseV3VocabItem, 'slug' | 'exampleSentence'>): string {
  return exampleSentence.audioPath ?? courseAudioAssetPath.vocabExample(slug);
}

const VOWEL_CHARACTERS = new Set('เแโใไะัาำิีึืุูฤฦ◌-อ');
const VOWEL_PATTERNS = new Set(
  'เีย เียะ เือ เือะ ัว ัวะ เอีย เอียะ เอือ เอือะ'.split(' ').map((pattern) => pattern.normalize('NFC')),
);

/** The sound of a character that is being written; empty when there is none. */
export function courseV3WritingSoundAssetPath(character: string | null | undefined, sound: string): string {
  const sign = composed(character ?? '');
  if (!sign || !sound) return '';
  const isVowel =
    !ONE_CONSONANT.test(sign) &&
    (VOWEL_PATTERNS.has(sign) || Array.from(sign).every((part) => VOWEL_CHARACTERS.has(part)));
  return isVowel
    ? courseAudioAssetPath.vowel(sign, courseV3AudioText.vowel(sound))
    : courseAudioAssetPath.inlinePhrase(sound);
}

/** A vowel of the Thai script reference. */
export interface VowelEntry {
  pattern: string;
  example: string;
  /** Instead of the example. */
  speakExample?: string | null;
}

export function grammarVowelAudioAsset({ pattern, example, speakExample }: VowelEntry) {
  const spoken = speakExample ?? example;
  if (!spoken) throw new Error(`grammar vowel ${pattern} has no example to speak`);
  const sourceText = courseV3AudioText.vowel(spoken);
  return { relativePath: courseAudioAssetPath.vowel(pattern, sourceText), sourceText };
}
