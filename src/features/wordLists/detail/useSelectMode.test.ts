import { act, renderHook } from '@testing-library/react-native';

import { getToast, subscribeToast } from '@/stores/toastStore';

import type { WordListEntry } from '../types';
import { useSelectMode } from './useSelectMode';

beforeAll(() => void subscribeToast(() => {}));

const entries: WordListEntry[] = Array.from({ length: 621 }, (_, index) => ({
  id: `e${index}`,
  globalWordId: `w${index}`,
  globalWord: { thai: '' },
  boundSense: { translations: { zh: '', en: '' } },
  progress: index === 0 ? { suspendedAt: 'earlier' } : null,
}));

test('no more than 500 words at once, none that are marked, and none of a list loaded anew', () => {
  const markAll = jest.fn();
  const { result, rerender } = renderHook(
    ({ resets }: { resets: number }) => useSelectMode({ entries, resets, markAll }),
    { initialProps: { resets: 1 } },
  );
  act(() => result.current.start());
  act(() => result.current.toggle(entries[0]));
  expect(result.current.count).toBe(0);
  act(() => result.current.toggleAll());
  expect([result.current.count, result.current.isAllSelected]).toEqual([500, true]);
  expect(getToast()?.message).toBe('You can select up to 500 words at a time');
  act(() => result.current.toggle(entries[620]));
  expect(result.current.count).toBe(500);

  rerender({ resets: 2 });
  expect([result.current.isOn, result.current.count]).toEqual([true, 0]);
});
