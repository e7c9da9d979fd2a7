import { keyValueStore } from '@/platform/keyValueStore';

import { useListenSettingsStore } from './listenSettingsStore';
import { unitOf } from './player/testQueue';
import { expandUnit } from './segments';
import { DEFAULT_LISTEN_SETTINGS, isLastThaiToggle, type ListenSettings, parseSettings } from './settings';
import type { ListenUnit } from './types';

const unit = unitOf('w1');
const withExample: ListenUnit = { ...unit, example: { th: 'ก', translation: 'a' } };

/** Such as "word×0.8 600 word×0.8 meaning 1500". */
const stepsOf = (settings: Partial<ListenSettings>, played = withExample) =>
  expandUnit(played, { ...DEFAULT_LISTEN_SETTINGS, ...settings })
    .map(({ row, rate, silenceMs }) => silenceMs ?? (rate === 1 ? row : `${row}×${rate}`))
    .join(' ');

test.each<[string, Partial<ListenSettings>, typeof unit]>([
  ['word 600 word meaning example×0.8 600 example×0.8 translation 1500', {}, withExample],
  ['word 600 word meaning 1500', {}, unit],
  [
    'meaning word translation example×0.8 3000',
    { order: 'meaningFirst', repeat: 1, gap: 'long' },
    withExample,
  ],
  ['word×0.65 800', { playMeaning: false, wordRate: 0.65, repeat: 1, gap: 'short' }, unit],
  ['meaning 1500', { playWord: false }, unit],
])('plays %s', (steps, settings, played) => {
  expect(stepsOf(settings, played)).toBe(steps);
});

test('without any Thai nothing can be played', () => {
  expect(() => stepsOf({ playWord: false, playExample: false })).toThrow('expandUnit');
  expect(isLastThaiToggle({ playWord: true, playExample: false }, 'playWord')).toBe(true);
  expect(isLastThaiToggle({ playWord: true, playExample: false }, 'playExample')).toBe(false);
  expect(isLastThaiToggle({ playWord: true, playExample: true }, 'playWord')).toBe(false);
});

test('of a damaged record the sound fields are kept', () => {
  const stored = { repeat: 7, wordRate: '0.8', exampleRate: 0.65, loop: true, playWord: 1, other: 1 };
  expect(parseSettings(stored)).toEqual({ ...DEFAULT_LISTEN_SETTINGS, exampleRate: 0.65, loop: true });
  expect(parseSettings(null)).toEqual(DEFAULT_LISTEN_SETTINGS);
});

test.each([
  [
    'a session can start whatever was stored',
    { settings: { playWord: false, playExample: false } },
    false,
    {},
  ],
  [
    'the choices outlive the app, the sleep timer doesn’t',
    { settings: { repeat: 4 }, blind: true, sleepTimer: 30 },
    true,
    { repeat: 4 },
  ],
  ['a strange record changes nothing', 'strange', false, {}],
])('%s', async (_what, state, blind, settings) => {
  useListenSettingsStore.setState(useListenSettingsStore.getInitialState());
  await keyValueStore.setItem('listen-settings-store', JSON.stringify({ state, version: 1 }));
  await useListenSettingsStore.persist.rehydrate();
  expect(useListenSettingsStore.getState()).toMatchObject({
    blind,
    sleepTimer: 'off',
    settings: { ...DEFAULT_LISTEN_SETTINGS, ...settings },
  });
});
