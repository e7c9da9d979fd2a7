import type { SoundType } from './types';

/** What one sound of its kind is called in texts, reports and telemetry. */
export const SOUND_WORDS = {
  initials: 'initial',
  vowels: 'vowel',
  finals: 'final',
} as const satisfies Record<SoundType, string>;

export const titleKeyOf = (type: SoundType) => `ipaFillBlank.trainingLabel.${SOUND_WORDS[type]}` as const;

/** Says that everything of the kind is mastered. */
export const masteredKeyOf = (type: SoundType) => `congrats.${type}` as const;
