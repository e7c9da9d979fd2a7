import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';

import { loadTexts, setDisplayLocale } from '@/locales/i18n';
import type { StudySettingsFlags } from '@/shell/slots';
import { useUiStore } from '@/stores/uiStore';

import { defaultFocusDisplayFor, focusDisplayTogglesFor, useFocusDisplaySession } from './focusDisplay';
import { StudySettingsButton } from './StudySettingsButton';
import { StudySettingsSheet } from './StudySettingsSheet';
import { useStudySettingsSections } from './useStudySettingsSections';

beforeAll(async () => {
  await setDisplayLocale('en');
  await loadTexts('study');
});
beforeEach(() => {
  useUiStore.setState(useUiStore.getInitialState());
  useFocusDisplaySession.getState().deactivate();
});

function offered(flags: StudySettingsFlags) {
  const { result } = renderHook(() => useStudySettingsSections(flags));
  const findSwitch = (key: string) => {
    const found = result.current.flatMap(({ items }) => items).find((item) => item.key === key);
    if (found?.kind !== 'toggle') throw new Error(`No switch ${key}`);
    return found;
  };
  return {
    keys: () => result.current.map(({ key, items }) => [key, ...items.map((item) => item.key)].join(' ')),
    isOn: (key: string) => findSwitch(key).value,
    flip: (key: string) => act(() => void findSwitch(key).onToggle()),
  };
}

test.each<[StudySettingsFlags, string[]]>([
  [{}, ['general autoPlay']],
  [
    { showExampleAutoPlay: true, showStudyIpa: true, showReviewWriting: true, showLearnOrder: true },
    ['general autoPlay autoPlayExample studyIpa reviewWriting learnOrder'],
  ],
  [{ showReviewSession: true }, ['general autoPlay reviewMode reviewSize']],
  [
    { typingHintsContext: 'typing', focusDisplayToggles: ['translation', 'ipa'] },
    ['general autoPlay', 'typingHints ghost keyHint', 'focusDisplay ipa translation'],
  ],
])('%o', (flags, keys) => {
  expect(offered(flags).keys()).toEqual(keys);
});

test('Hints are switched one by one, for their own kind of exercise', () => {
  const settings = offered({ typingHintsContext: 'writing' });
  settings.flip('keyHint');
  expect(settings.isOn('keyHint')).toBe(true);
  expect(useUiStore.getState().typingHints.writing).toEqual({ ghost: true, keyHint: true });
});

test('During focus practice a switch changes that practice alone', () => {
  const { activate, deactivate, toggle } = useFocusDisplaySession.getState();
  const settings = offered({ focusDisplayToggles: ['ipa'] });
  act(() => activate('oral-practice'));
  settings.flip('ipa');
  expect(settings.isOn('ipa')).toBe(true);
  act(() => activate('thai-to-chinese'));
  expect(settings.isOn('ipa')).toBe(false);

  act(() => deactivate());
  act(() => toggle('ipa'));
  expect(useFocusDisplaySession.getState().policy).toBeNull();
  settings.flip('ipa');
  expect(useUiStore.getState().focusShowIpa).toBe(true);
});

test('Each type of question has its own display', () => {
  expect(defaultFocusDisplayFor('audio-to-chinese')).toEqual({
    showThai: false,
    showThaiHint: false,
    showIpa: false,
    showTranslation: false,
  });
  expect(defaultFocusDisplayFor()).toMatchObject({ showThai: true, showTranslation: true });
  expect(focusDisplayTogglesFor('chinese-to-write')).toEqual(['thaiHint', 'translation', 'ipa']);
  expect(focusDisplayTogglesFor('anything')).toEqual([]);
});

test('The button opens the settings; without auto-play the examples wait for it', () => {
  render(<StudySettingsButton showExampleAutoPlay />);
  fireEvent.press(screen.getByLabelText('Open study settings'));
  fireEvent(screen.getByTestId('study-settings-autoPlay'), 'valueChange', false);
  expect(screen.getByTestId('study-settings-autoPlayExample').props).toMatchObject({
    disabled: true,
    value: true,
  });
});

test('A choice counts at once', () => {
  render(<StudySettingsSheet visible onClose={() => {}} showReviewSession />);
  fireEvent.press(screen.getByText('15'));
  expect(useUiStore.getState().reviewSize).toBe('15');
});
