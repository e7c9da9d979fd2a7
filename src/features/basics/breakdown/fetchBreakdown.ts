import { transcribeThaiWordWithTones } from '@/services/thaiTranscription';

import type { WordBreakdown } from './types';

export async function fetchBreakdown(text: string, signal: AbortSignal): Promise<WordBreakdown> {
  const { success, syllables, ipa, tones } = await transcribeThaiWordWithTones(text, signal);
  if (success !== true || !Array.isArray(syllables) || typeof ipa !== 'string') {
    throw new Error('Invalid Thai transcription response');
  }
  return { syllables, ipa, tones: Array.isArray(tones) ? tones : null };
}
