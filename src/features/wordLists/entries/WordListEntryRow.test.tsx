import { fireEvent, render, screen } from '@testing-library/react-native';

import type { ListedWord, WordListEntry } from '../types';
import { WordListEntryRow } from './WordListEntryRow';

jest.mock('@/services/audio/useAudio', () => ({ useAudio: () => ({ playingText: null }) }));

const sense = { id: 's1', pos: 'n', translations: { zh: '水', en: 'water' } };

function show(word: Partial<ListedWord>, entry: Partial<WordListEntry> = {}) {
  const actions = { onToggleExpand: jest.fn(), onPlay: jest.fn(), onToggle: jest.fn() };
  render(
    <WordListEntryRow
      entry={{
        id: 'e1',
        globalWordId: 'w1',
        globalWord: { thai: 'น้ำ', senses: [sense], ...word },
        boundSense: { translations: { zh: '水', en: '' } },
        ...entry,
      }}
      locale="en"
      index={0}
      isPlaying={false}
      isExpanded
      onToggleExpand={actions.onToggleExpand}
      onPlay={actions.onPlay}
      knownToggle={{ manual: false, busy: false, onToggle: actions.onToggle }}
    />,
  );
  return actions;
}

test('a meaning in the other language is better than none, and the buttons leave the row as it is', () => {
  const { onToggleExpand, onPlay, onToggle } = show({}, { userEntry: {} });
  expect(screen.getByText('水')).toBeTruthy();
  expect(screen.getByTestId('user-defined-badge')).toBeTruthy();
  fireEvent.press(screen.getByTestId('word-row-0-play'));
  fireEvent.press(screen.getByTestId('word-mark-known-0'));
  expect(onPlay).toHaveBeenCalledWith('น้ำ', null);
  expect(onToggle).toHaveBeenCalledTimes(1);
  expect(onToggleExpand).not.toHaveBeenCalled();
  fireEvent.press(screen.getByTestId('word-row-0'));
  expect(onToggleExpand).toHaveBeenCalledTimes(1);
});

test('an own meaning without words has no badge either', () => {
  show({}, { userEntry: {}, boundSense: { translations: { zh: '', en: '' } } });
  expect(screen.queryByTestId('user-defined-badge')).toBeNull();
});

test.each([
  ['older records with plain texts', { etymology: 'Old Tai', usage: 'formal' }, ['Old Tai', 'formal']],
  ['synonyms, but only those that are texts', { synonyms: [7, 'วารี'] }, ['วารี']],
])('metadata: %s', (_, metadata, texts) => {
  show({ metadata });
  texts.forEach((text) => expect(screen.getByText(text)).toBeTruthy());
});

test('without meanings there is no metadata either', () => {
  show({ senses: [], metadata: { etymology: 'Old Tai' } });
  expect(screen.queryByText('Old Tai')).toBeNull();
});
