import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';

import {
  classifyConsonantClass,
  classifyTone,
  displayLetterChip,
  displaySampleValue,
  extractPlayableThai,
  isTitleShownBySample,
  resolveCardAudioPath,
} from './cardSamples';

test.each([
  [' มา ', 'มา'],
  ['ก', null],
  ['มา · maa', 'มา'],
  ['มา maa', 'มา'],
  ['มา |', 'มา'],
  ['มา มี', null],
  ['มา · มี', null],
  ['มา → มี', null],
  ['maa มา', null],
  ['', null],
])('of "%s" it plays %s', (text, playable) => {
  expect(extractPlayableThai(text)).toBe(playable);
});

test('a sample’s own sound goes before what it says', () => {
  const { vocab, inlinePhrase } = courseAudioAssetPath;
  const path = (sample: object) => resolveCardAudioPath({ value: 'มา', ...sample }, courseAudioAssetPath);
  expect(path({ slug: 'w-ma', audio: 'มี' })).toBe(vocab('w-ma'));
  expect(path({ audio: 'มี' })).toBe(inlinePhrase('มี'));
  expect(path({})).toBe(inlinePhrase('มา'));
  expect(path({ value: 'k' })).toBeNull();
});

test.each([
  ['Low class', 'low'],
  ['Middle class', 'mid'],
  ['Class A', 'high'],
  ['B 類', 'mid'],
  ['Vowels', null],
])('%s is the consonant class %s', (label, name) => {
  expect(classifyConsonantClass(label)).toBe(name);
});

test.each([
  ['高→低', 'falling'],
  ['低→高', 'rising'],
  ['中→低', 'low'],
  ['Falling', 'falling'],
  ['Low', 'low'],
  ['中平调', 'mid'],
  ['Tip', null],
])('%s is the tone %s', (label, tone) => {
  expect(classifyTone(label)).toBe(tone);
});

test('signs that can’t stand alone get a circle, words stay as they are', () => {
  expect(displaySampleValue('ะ / า · มา')).toBe('◌ะ / ◌า · มา');
  expect(displayLetterChip('ิ ก')).toBe('◌ิ ก');
  expect(displayLetterChip('a b')).toBe('a b');
});

test('a title is left out only where the sample shows the same Thai', () => {
  expect(isTitleShownBySample(' มา', 'มา ')).toBe(true);
  expect(isTitleShownBySample('maa', 'maa')).toBe(false);
  expect(isTitleShownBySample('มา')).toBe(false);
});
