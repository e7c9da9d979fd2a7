import AsyncStorage from '@react-native-async-storage/async-storage';

import { playHaptic } from '@/platform/haptics/haptics';

import { changeHapticPreference, hapticImpact, hapticSuccess } from './haptics';
import { useUiStore } from './uiStore';
import { updateUserPreferences } from './userPreferences';

jest.mock('@/platform/haptics/haptics', () => ({ playHaptic: jest.fn(async () => {}) }));
jest.mock('./userPreferences', () => ({ updateUserPreferences: jest.fn() }));

const initial = useUiStore.getInitialState();

async function restore(version: number, state: unknown) {
  useUiStore.setState(initial, true);
  await AsyncStorage.setItem('ui-store', JSON.stringify({ version, state }));
  await useUiStore.persist.rehydrate();
  return useUiStore.getState();
}

test('one of the three speaking texts always stays shown', () => {
  useUiStore.setState(initial, true);
  const shown = () => {
    const { speakingShowThai, speakingShowIpa, speakingShowTranslation } = useUiStore.getState();
    return [speakingShowThai, speakingShowIpa, speakingShowTranslation];
  };
  initial.toggleSpeakingShowThai();
  initial.toggleSpeakingShowIpa();
  expect(shown()).toEqual([false, false, true]);
  initial.toggleSpeakingShowTranslation();
  expect(shown()).toEqual([false, false, true]);
  initial.toggleSpeakingShowIpa();
  initial.toggleSpeakingShowTranslation();
  expect(shown()).toEqual([false, true, false]);
});

test('what a restart keeps', async () => {
  useUiStore.setState(initial, true);
  initial.setAutoPlay(false);
  initial.setReviewSize('20');
  initial.setTypingHintsAll('writing', false);
  const saved = JSON.parse((await AsyncStorage.getItem('ui-store'))!);
  expect(saved.version).toBe(2);
  expect(saved.state).not.toHaveProperty('autoPlay');
  expect(await restore(saved.version, saved.state)).toMatchObject({
    autoPlay: true,
    reviewSize: '20',
    typingHints: { writing: { ghost: false, keyHint: false }, typing: { ghost: true, keyHint: true } },
  });
});

const stored = {
  haptic: false,
  tikoAskPrompt: 7,
  focusShowIpa: true,
  reviewSize: '20',
  thaiInputMode: 'system',
};

test.each([
  [0, stored, { haptic: false, tikoAskPrompt: null, focusShowIpa: true, reviewSize: '10' }],
  [1, stored, { reviewSize: '20', thaiInputMode: 'system', thaiInputModeChosen: true }],
  [1, { thaiInputMode: 'screen' }, { thaiInputModeChosen: false }],
  [3, stored, { haptic: false, focusShowIpa: false, reviewSize: '10' }],
  [1, 'broken', { haptic: true, reviewSize: '10' }],
])('a record of version %i is taken over as far as it can be trusted', async (version, state, expected) => {
  expect(await restore(version, state)).toMatchObject(expected);
});

test("haptics obey the learner's switch at once", () => {
  useUiStore.setState(initial, true);
  hapticImpact();
  initial.toggleHaptic();
  hapticSuccess();
  expect(jest.mocked(playHaptic).mock.calls).toEqual([['light']]);
});

test('the vibration switch goes back when it can’t be saved, unless it was changed again', async () => {
  useUiStore.setState(initial, true);
  const save = jest.mocked(updateUserPreferences);
  save.mockRejectedValueOnce(new Error('offline'));
  const saving = changeHapticPreference(false, 'settings');
  expect(useUiStore.getState().haptic).toBe(false);
  await expect(saving).resolves.toBe(false);
  expect(useUiStore.getState().haptic).toBe(true);

  let refuse = (_error: Error) => {};
  save.mockReturnValueOnce(new Promise((_resolve, reject) => (refuse = reject)));
  const first = changeHapticPreference(false, 'game');
  useUiStore.getState().setHaptic(true);
  useUiStore.getState().setHaptic(false);
  save.mockResolvedValueOnce({ data: {} });
  await changeHapticPreference(true, 'game');
  refuse(new Error('offline'));
  await expect(first).resolves.toBe(false);
  expect(useUiStore.getState().haptic).toBe(true);
});
