import type { ToneDecision } from '@/features/courseContent/cardTypes';

import { expectedToneV3 } from './toneRule';

test.each<
  [ToneDecision['mark'], ToneDecision['initialClass'], 'live' | 'dead', 'short' | 'long', string | null]
>([
  ['mai-chattawa', 'B', 'live', 'long', 'rising'],
  ['mai-tri', 'A', 'live', 'long', null],
  ['mai-tho', 'C', 'live', 'long', 'high'],
  ['none', 'A', 'live', 'long', 'rising'],
  ['none', 'B', 'dead', 'long', 'low'],
  ['none', 'C', 'dead', 'short', 'high'],
  ['none', 'C', 'dead', 'long', 'falling'],
])('%s on class %s, %s and %s: %s', (mark, initialClass, liveDead, vowelLength, tone) => {
  expect(expectedToneV3({ mark, initialClass, liveDead, vowelLength })).toBe(tone);
});
