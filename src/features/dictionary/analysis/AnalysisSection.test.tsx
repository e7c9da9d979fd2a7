import { act, render, screen } from '@testing-library/react-native';

import type { DictionaryAnalysis } from '@/features/words/types';
import { useLocaleStore } from '@/locales/localeStore';

import { AnalysisSection } from './AnalysisSection';

jest.mock('@/services/audio/useAudio', () => ({
  useAudio: () => ({ play: jest.fn(), playingText: null, isPlaying: false }),
}));

beforeEach(() => act(async () => useLocaleStore.getState().setLocale('en')));

const TITLES = ['Usage & Collocations', 'Synonym Mastery', 'Cultural Heart', 'Personal Response'];

test.each<[string, DictionaryAnalysis, string[]]>([
  ['nothing yet', {}, []],
  ['an example without its sentence', { usage: { examples: [{ translation: 'x' }] } }, []],
  ['the note before the usage', { personalNote: 'n', usage: { explanation: 'u' } }, [TITLES[0], TITLES[3]]],
  ['a synonym that has only begun', { synonyms: { words: [{}] } }, [TITLES[1]]],
])('while it streams: %s', (_case, result, titles) => {
  render(<AnalysisSection result={result} isStreaming currentWord="กิน" />);
  expect(screen.queryByText('AI is analyzing...')).toBeOnTheScreen();
  expect(screen.queryAllByText(new RegExp(TITLES.join('|'))).map((title) => title.props.children)).toEqual(
    titles,
  );
});

test('a failed analysis leaves nothing behind', () => {
  render(<AnalysisSection result={{}} isStreaming={false} />);
  expect(screen.toJSON()).toBeNull();
});
