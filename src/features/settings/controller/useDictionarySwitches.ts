import { type DictionaryState, useDictionaryStore } from '@/features/dictionary/dictionaryStore';
import type { UserPreferences } from '@/stores/userPreferences';

import { savePreferences } from '../savePreferences';

type SwitchName = keyof DictionaryState['preferences'];

const apply = (name: SwitchName, isOn: boolean) =>
  useDictionaryStore.setState(({ preferences }) => ({ preferences: { ...preferences, [name]: isOn } }));

async function change(name: SwitchName, isOn: boolean): Promise<void> {
  const current = () => useDictionaryStore.getState().preferences[name];
  const previous = current();
  apply(name, isOn);
  const isSaved = await savePreferences({ [name]: isOn });
  if (!isSaved && current() === isOn) apply(name, previous);
}

/** What the dictionary does by itself after a look-up. */
export function useDictionarySwitches() {
  return {
    ...useDictionaryStore((state) => state.preferences),
    /** What the server has. */
    receive: ({ autoAddToWordbook = false, autoAnalyze = false }: UserPreferences) =>
      useDictionaryStore.setState({ preferences: { autoAddToWordbook, autoAnalyze } }),
    handleAutoAddChange: (isOn: boolean) => change('autoAddToWordbook', isOn),
    handleAutoAnalyzeChange: (isOn: boolean) => change('autoAnalyze', isOn),
  };
}
