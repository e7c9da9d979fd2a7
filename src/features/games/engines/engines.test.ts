import { createRng } from '@/features/gameKit/seededRandom';

import { answeredCards, cardAudioCards, cardResultWord, isEndedCard } from './cards';
import { applyAction, type EngineRun, runDueSteps } from './engineRun';
import {
  gridCells,
  heartsStatus,
  idSequence,
  reviveHearts,
  spentItems,
  typedChar,
  wholePercent,
} from './rules';
import type { AnyGameEngine, CardOutcome, GameAction } from './types';

const card = (id: string, more = {}) => ({ id, thai: `ไทย ${id}`, translation: `${id}!`, ...more });

test('each answered card counts once, in the order of its first dealing', () => {
  const outcomes: Record<string, CardOutcome> = {
    b: { result: 'touched' },
    a: { result: 'solved', assisted: false },
  };
  const answered = answeredCards({ words: [card('a'), card('b'), card('c'), card('a')], outcomes });
  expect(answered.map(({ cardId }) => cardId)).toEqual(['a', 'b']);
  expect(answered.map(isEndedCard)).toEqual([true, false]);
});

test('cards are shown without empty fields', () => {
  const cards = [card('a', { ipa: '', audioUrl: '' }), card('b', { ipa: 'bii', audioUrl: '/b.mp3' })];
  expect(cardResultWord(cards, 'a')).toEqual({ cardId: 'a', thai: 'ไทย a', translation: 'a!' });
  expect(cardResultWord(cards, 'b')).toMatchObject({ ipa: 'bii' });
  expect(cardAudioCards(cards)).toEqual([
    { id: 'a', thai: 'ไทย a' },
    { id: 'b', thai: 'ไทย b', audioUrl: '/b.mp3' },
  ]);
  expect(() => cardResultWord(cards, 'x')).toThrow('卡不在本局词表里：x');
});

test('the last heart can be won back once', () => {
  const lost = { hearts: 0, maxHearts: 5, reviveUsed: 0, reviveLimit: 1, ended: false };
  expect(heartsStatus(lost)).toBe('needs-revive');
  const revived = reviveHearts(lost, 9);
  expect(revived).toMatchObject({ hearts: 5, reviveUsed: 1 });
  expect(reviveHearts(revived, 5)).toBe(revived);
  expect(heartsStatus({ ...revived, hearts: 0 })).toBe('ended');
});

test('a new id takes one draw', () => {
  const random = createRng(7);
  const expected = createRng(7);
  const ids = idSequence('b', 2, random);
  expect([ids.next(), ids.next(), ids.last()]).toEqual(['b3', 'b4', 4]);
  expected();
  expected();
  expect(random()).toBe(expected());
});

test('small figures', () => {
  expect(gridCells(2, 2).map(({ row, col }) => `${row}${col}`)).toEqual(['00', '01', '10', '11']);
  expect([wholePercent(1, 8, 100), wholePercent(0, 0, 100)]).toEqual([13, 100]);
  expect(spentItems({ revive: 1, peek: 0 })).toEqual({ revive: 1 });
  expect(['ก', '𠮷', '', 'กา'].map((char) => typedChar.safeParse(char).success)).toEqual([
    true,
    true,
    false,
    false,
  ]);
});

test('scheduled steps run by the time at which they are due, however late the clock looks', () => {
  // Writes down what it gets; "tap" leads to "glow" after 300 ms, and that to "gone" after 400 more.
  const next: Record<string, [afterMs: number, type: string]> = { tap: [300, 'glow'], glow: [400, 'gone'] };
  const diary = {
    reduce: ({ seen }: { seen: string[] }, { type }: GameAction) => ({
      state: { seen: [...seen, type] },
      effects: next[type]
        ? [{ type: 'schedule', afterMs: next[type][0], action: { type: next[type][1] } }]
        : [{ type: 'haptic', kind: 'success' }],
    }),
  } as unknown as AnyGameEngine;
  const tapAt = (run: EngineRun, times: number[]) =>
    times.reduce(
      (before, time) => applyAction(diary, runDueSteps(diary, before, time), { type: 'tap' }, time).run,
      run,
    );

  const run = tapAt({ state: { seen: [] }, steps: [] }, [0, 300, 2000]);
  expect(run.state).toEqual({ seen: ['tap', 'glow', 'tap', 'glow', 'gone', 'gone', 'tap'] });
  expect(runDueSteps(diary, run)).toEqual({
    state: { seen: [...(run.state as { seen: string[] }).seen, 'glow', 'gone'] },
    steps: [],
  });
  expect(applyAction(diary, run, { type: 'gone' }, 2000).effects).toEqual([
    { type: 'haptic', kind: 'success' },
  ]);
});
