import type { ToneName } from '@/ui/thai/script/toneTable';

import type { SyllableToneType } from './types';

export interface SyllableToneOption {
  type: SyllableToneType;
  /** As transcriptions mark it. */
  symbol: string;
  key: ToneName;
}

/** In the order of their buttons. */
export const SYLLABLE_TONE_OPTIONS: readonly SyllableToneOption[] = [
  { type: 'Mid Tone', symbol: 'a', key: 'mid' },
  { type: 'Low Tone', symbol: '\u00e0', key: 'low' },
  { type: 'Falling Tone', symbol: '\u00e2', key: 'falling' },
  { type: 'High Tone', symbol: '\u00e1', key: 'high' },
  { type: 'Rising Tone', symbol: '\u01ce', key: 'rising' },
];

/** Undefined for a tone that the app doesn't know. */
export const toneOptionOf = (type: string | undefined): SyllableToneOption | undefined =>
  SYLLABLE_TONE_OPTIONS.find((option) => option.type === type);
