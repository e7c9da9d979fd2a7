import { act, renderHook } from '@testing-library/react-native';

import { useDictionaryStore } from '@/features/dictionary/dictionaryStore';
import { setDisplayLocale } from '@/locales/i18n';
import { useUiStore } from '@/stores/uiStore';
import { updateUserPreferences } from '@/stores/userPreferences';

import { usePersonalNote } from './usePersonalNote';
import { useTikoAskPrompt } from './useTikoAskPrompt';

jest.mock('@/stores/userPreferences');
const save = jest.mocked(updateUserPreferences);
const sent = () => save.mock.calls.map(([{ dictionaryPersonalNote }]) => dictionaryPersonalNote);

beforeEach(() => {
  save.mockReset().mockResolvedValue({ data: {} });
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.spyOn(console, 'warn').mockImplementation(() => {});
});

describe('the note to the AI', () => {
  function openNote() {
    useDictionaryStore.setState({ userPersonalNote: null });
    const { result } = renderHook(usePersonalNote);
    return {
      shown: () => result.current.draft,
      inUse: () => useDictionaryStore.getState().userPersonalNote,
      write: (text: string) => act(() => result.current.change(text)),
      leave: () => act(() => result.current.handleDictionaryPersonalNoteEndEditing()),
      receive: (note: string) => act(() => result.current.receive(note)),
    };
  }

  test('stays in its field until it could be saved', async () => {
    const note = openNote();
    note.receive('old');
    note.write('new ');
    save.mockRejectedValueOnce(new Error('offline'));
    await note.leave();
    expect([note.shown(), note.inUse()]).toEqual(['new ', 'old']);
    note.receive('from another device');
    expect(note.shown()).toBe('new ');

    await note.leave();
    await note.leave();
    expect(sent()).toEqual(['new', 'new']);
    expect(note.inUse()).toBe('new');
  });

  test('is taken away by blanks, and not by a field that was only looked at', async () => {
    const note = openNote();
    note.write('x');
    note.write('');
    note.receive('old'); // came late
    expect(note.shown()).toBe('old');
    await note.leave();
    expect(sent()).toEqual([]);
    note.write('  ');
    await note.leave();
    expect(sent()).toEqual([null]);
    expect(note.inUse()).toBeNull();
  });
});

describe('the question to the tutor', () => {
  beforeEach(async () => {
    await setDisplayLocale('en');
    useUiStore.setState({ tikoAskPrompt: null });
  });

  function openPrompt() {
    const { result } = renderHook(useTikoAskPrompt);
    return {
      shown: () => result.current.draft,
      write: (text: string) => act(() => result.current.change(text)),
      leave: () => act(() => result.current.handleTikoAskPromptEndEditing()),
      stored: () => useUiStore.getState().tikoAskPrompt,
    };
  }

  test('is the language’s own until the learner writes another', async () => {
    const prompt = openPrompt();
    const english = prompt.shown();
    await act(() => setDisplayLocale('zh'));
    expect(prompt.shown()).toMatch(/泰语/);
    prompt.write('What is {word}? ');
    await act(() => setDisplayLocale('en'));
    expect(prompt.shown()).toBe('What is {word}? ');
    prompt.leave();
    expect([prompt.shown(), prompt.stored()]).toEqual(['What is {word}?', 'What is {word}?']);

    prompt.write('');
    prompt.leave();
    expect([prompt.shown(), prompt.stored()]).toEqual([english, null]);
    prompt.write(`${english} `);
    prompt.leave();
    expect(prompt.stored()).toBeNull();
  });
});
