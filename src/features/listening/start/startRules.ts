import type { ListenSettings } from '../settings';
import type { ListenQueueCounts, ListenSource } from '../types';

/** As they are offered. */
export const LISTEN_SOURCES: readonly ListenSource[] = ['review', 'new', 'learned', 'all'];

export function defaultListenSource({ review, learned }: ListenQueueCounts): ListenSource {
  if (review > 0) return 'review';
  return learned > 0 ? 'learned' : 'new';
}

/** In seconds, said once at the usual speed. */
const LENGTH = { word: 1.5, meaning: 1.5, example: 2.6, translation: 2, betweenRepeats: 0.6 };
const GAP_LENGTH = { short: 0.8, medium: 1.5, long: 3 };

/** As if every word had an example. */
export function estimateWordSeconds(settings: ListenSettings): number {
  const { playWord, playMeaning, playExample, playTranslation, repeat, wordRate, exampleRate, gap } =
    settings;
  const pauses = (repeat - 1) * LENGTH.betweenRepeats;
  return (
    GAP_LENGTH[gap] +
    (playWord ? (repeat * LENGTH.word) / wordRate + pauses : 0) +
    (playMeaning ? LENGTH.meaning : 0) +
    (playExample ? (repeat * LENGTH.example) / exampleRate + pauses : 0) +
    (playTranslation ? LENGTH.translation : 0)
  );
}

export function estimateMinutes(wordCount: number, settings: ListenSettings): number {
  return Math.max(1, Math.round((wordCount * estimateWordSeconds(settings)) / 60));
}

const FIRST_LISTS = 3;

/** Of a folded list of word lists: the first ones, and the chosen one if it stands further down. */
export function shownLists<List extends { id: string }>(lists: List[], chosenId: string | null): List[] {
  return lists.filter(({ id }, index) => index < FIRST_LISTS || id === chosenId);
}
