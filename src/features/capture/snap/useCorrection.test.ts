import { act, renderHook } from '@testing-library/react-native';

import { lookupDictionaryWord } from '@/features/dictionary/api';
import type { DictionaryLookupResponse } from '@/features/words/types';

import { useCorrection } from './useCorrection';

jest.mock('@/features/dictionary/api');
const lookUp = jest.mocked(lookupDictionaryWord);

const entryOf = (thai: string): DictionaryLookupResponse => ({
  outcome: 'entry',
  globalWordId: `w-${thai}`,
  data: { thai, senses: [] },
});

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('only the word that was chosen last replaces the card, and none once the sheet was left', async () => {
  const answers: ((reply: DictionaryLookupResponse) => void)[] = [];
  lookUp.mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  const onSelect = jest.fn();
  const { result } = renderHook(() => useCorrection({ onSelect, onDismiss: jest.fn() }));
  const choose = (thai: string) => void result.current.choose({ thai, ipa: '', translation: '' });

  choose('แมว');
  choose('หมา');
  await act(async () => {
    answers[1](entryOf('หมา'));
    answers[0](entryOf('แมว'));
  });
  jest.runAllTimers();
  expect(onSelect.mock.calls).toEqual([['w-หมา', expect.objectContaining({ thai: 'หมา' })]]);

  choose('นก');
  result.current.cancel();
  await act(async () => answers[2](entryOf('นก')));
  jest.runAllTimers();
  expect(onSelect).toHaveBeenCalledTimes(1);
});
