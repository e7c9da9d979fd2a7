// Thai text as sound, joined from spoken syllables.
import { typedThai } from '../thai/typedThai';
import { joinClips, silence } from './mp3';
import { numberWords } from './numberWords';
import { parseReading, type SpokenSyllable } from './reading';
import { segmentThai } from './segmentThai';
import { syllableClip, toneClip } from './sounds';
import { splitSyllables } from './thaiSyllables';

type Utterance =
  | { kind: 'syllable'; syllable: SpokenSyllable }
  | { kind: 'unreadable' }
  | { kind: 'pause'; ms: number };

/** Players swallow the first moments of a file. */
const LEAD_IN_MS = 50;
const PHRASE_PAUSE_MS = 220;
const SENTENCE_PAUSE_MS = 450;

function speakWord(word: string): Utterance[] {
  const readings = splitSyllables(word)?.map((syllable) => parseReading(syllable.ipa));
  if (!readings) return [{ kind: 'unreadable' }];
  return readings.map((syllable) => (syllable ? { kind: 'syllable', syllable } : { kind: 'unreadable' }));
}

/** What stands between words: numbers are said, the rest is a pause. */
function speakBetween(text: string): Utterance[] {
  const parts = text.replace(/(\d),(?=\d{3})/g, '$1').match(/[\d๐-๙]+|[^\d๐-๙]+/g) ?? [];
  return parts.flatMap((part): Utterance[] => {
    if (/[\d๐-๙]/.test(part)) return numberWords(part).flatMap(speakWord);
    return [{ kind: 'pause', ms: /[.!?;:。！？]/.test(part) ? SENTENCE_PAUSE_MS : PHRASE_PAUSE_MS }];
  });
}

/** The name of a vowel, as in "สระ อา". Here สระ has two syllables; else it is a pond and has one. */
const VOWEL_NAME = /^สระ (?=[เแโไใ]?อ|[ฤฦ])/;
const VOWEL = ['sà', 'rà'].map((reading): Utterance => ({
  kind: 'syllable',
  syllable: parseReading(reading)!,
}));

export function utterances(text: string): Utterance[] {
  if (VOWEL_NAME.test(text)) return [...VOWEL, ...utterances(text.replace(VOWEL_NAME, ''))];
  const spoken: Utterance[] = [];
  let lastWord: Utterance[] = [];
  for (const token of segmentThai(text)) {
    if (token.kind === 'word') lastWord = speakWord(token.text);
    if (token.kind === 'word' || token.kind === 'repeat') spoken.push(...lastWord);
    else if (token.kind === 'break') spoken.push({ kind: 'pause', ms: SENTENCE_PAUSE_MS });
    else spoken.push(...speakBetween(token.text));
  }
  return spoken;
}

/** An mp3 file. */
export function speakThai(text: string): Buffer<ArrayBuffer> {
  const spoken = utterances(typedThai(text));
  const isSilent = spoken.every((utterance) => utterance.kind === 'pause');
  const clips = (isSilent ? [{ kind: 'unreadable' } as const] : spoken).map((utterance) => {
    if (utterance.kind === 'pause') return silence(utterance.ms);
    return utterance.kind === 'syllable' ? syllableClip(utterance.syllable) : toneClip('mid');
  });
  return joinClips([silence(LEAD_IN_MS), ...clips]);
}
