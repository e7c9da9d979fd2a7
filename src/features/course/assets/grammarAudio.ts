import { grammarVowelAudioAsset, type VowelEntry } from '@/features/courseContent/assets/audioPaths';
import { resolvePublicMediaOrigin } from '@/services/mediaOrigin';

/** Finds the prepared recording of a letter or vowel. Who gets none, or one that fails, has the text spoken instead. */
import { buildCourseV3AudioUrl } from './assetUrls';
import { GRAMMAR_AUDIO_MANIFEST } from './grammarClips';

/** "กอ ไก่", or a vowel on its carrier, exactly as the manifest writes it. */
export function getGrammarAudioUrl(text: string): string | null {
  const { consonants, vowels } = GRAMMAR_AUDIO_MANIFEST;
  const entry = consonants.get(text) ?? vowels.get(text);
  return entry ? `${resolvePublicMediaOrigin()}/${entry.cdnKey}` : null;
}

export const getGrammarVowelAudioUrlFromPath = (relativePath: string): string =>
  buildCourseV3AudioUrl(relativePath, { cdnOrigin: resolvePublicMediaOrigin() });

export const getGrammarVowelAudioUrl = (vowel: VowelEntry): string =>
  getGrammarVowelAudioUrlFromPath(grammarVowelAudioAsset(vowel).relativePath);
