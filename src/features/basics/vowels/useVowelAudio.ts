import { getGrammarVowelAudioUrlFromPath } from '@/features/course/assets/grammarAudio';
import { grammarVowelAudioAsset } from '@/features/courseContent/assets/audioPaths';
import type { VowelEntry } from '@/ui/thai/script/vowelGroups';

import { useCdnThenTts } from '../letters/useCdnThenTts';

/** Says how a vowel is called, such as "สระ อา". */
export function useVowelAudio(): { playVowel: (entry: VowelEntry) => Promise<void> } {
  const play = useCdnThenTts();
  const playVowel = (entry: VowelEntry) => {
    const { sourceText, relativePath } = grammarVowelAudioAsset(entry);
    return play(getGrammarVowelAudioUrlFromPath(relativePath), sourceText);
  };
  return { playVowel };
}
