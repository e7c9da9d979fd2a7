import type { ListenSettings } from './settings';
import type { ListenUnit } from './types';

/** Each has a sound file of its own. */
export type SilenceMs = 600 | 800 | 1500 | 3000;

/** One step of a word: a recording, or a silence. */
export interface ListenSegment {
  row: 'word' | 'meaning' | 'example' | 'translation' | 'gap';
  /** Null for a silence. */
  url: string | null;
  silenceMs: SilenceMs | null;
  rate: number;
  /** From 1. */
  repeatIndex: number;
  repeatTotal: number;
}

const BETWEEN_REPEATS = 600;
const GAPS = { short: 800, medium: 1500, long: 3000 } as const;

function silence(silenceMs: SilenceMs): ListenSegment {
  return { row: 'gap', url: null, silenceMs, rate: 1, repeatIndex: 1, repeatTotal: 1 };
}

function said(row: ListenSegment['row'], url: string, rate = 1, repeat = 1): ListenSegment[] {
  return Array.from({ length: repeat }, (_, index) => [
    ...(index > 0 ? [silence(BETWEEN_REPEATS)] : []),
    { row, url, silenceMs: null, rate, repeatIndex: index + 1, repeatTotal: repeat },
  ]).flat();
}

/** What is played of one word, step by step. */
export function expandUnit({ audio, example }: ListenUnit, settings: ListenSettings): ListenSegment[] {
  const { playWord, playMeaning, playExample, playTranslation, order, repeat, wordRate, exampleRate } =
    settings;
  if (!playWord && !playExample) {
    throw new Error('expandUnit: 泰语单词与例句不能同时关闭（至少留一段泰语）');
  }
  const word = playWord ? said('word', audio.word, wordRate, repeat) : [];
  const meaning = playMeaning ? said('meaning', audio.meaning) : [];
  const sentence = example && playExample ? said('example', audio.example, exampleRate, repeat) : [];
  const translation = example && playTranslation ? said('translation', audio.translation) : [];
  const blocks =
    order === 'thaiFirst' ? [word, meaning, sentence, translation] : [meaning, word, translation, sentence];
  return [...blocks.flat(), silence(GAPS[settings.gap])];
}
