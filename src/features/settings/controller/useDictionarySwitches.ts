import { type DictionaryState, useDictionaryStore } from '@/features/dictionary/dictionaryStore';
import { createQuickSetting } from '@/stores/quickSetting';
import type { UserPreferences } from '@/stores/userPreferences';

import { savePreferences } from '../savePreferences';

type SwitchName = keyof DictionaryState['preferences'];

function createSwitch(name: SwitchName) {
  const change = createQuickSetting(
    () => useDictionaryStore.getState().preferences[name],
    (isOn) =>
      useDictionaryStore.setState(({ preferences }) => ({ preferences: { ...preferences, [name]: isOn } })),
  );
  return async (isOn: boolean): Promise<void> =>
    void (await change(isOn, () => savePreferences({ [name]: isOn })));
}
const handleAutoAddChange = createSwitch('autoAddToWordbook');
const handleAutoAnalyzeChange = createSwitch('autoAnalyze');

/** What the dictionary does by itself after a look-up. */
export function useDictionarySwitches() {
  return {
    ...useDictionaryStore((state) => state.preferences),
    /** What the server has. */
    receive: ({ autoAddToWordbook = false, autoAnalyze = false }: UserPreferences) =>
      useDictionaryStore.setState({ preferences: { autoAddToWordbook, autoAnalyze } }),
    handleAutoAddChange,
    handleAutoAnalyzeChange,
  };
}
